import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import type { HtmlTab } from '@wire/detail-tabs';
import { RichTextComponent } from '../../ui/rich-text.component';
import type { TabEntry } from '../tab-entry';

/** Markup counts too; the HTML parser closes what the cut leaves open. */
const PREVIEW_CHARACTERS = 500;

/** The description of a course or an institution. A course's is cut short at first. */
@Component({
  selector: 'app-overview',
  imports: [RichTextComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-rich-text [class.cut]="isCut()" [html]="html()" />
    @if (isCut()) {
      <button type="button" id="courseDetail-readMore" class="uvo-link more" (click)="readMore.set(true)">
        Read more
      </button>
    }
  `,
  styleUrl: './tab.css',
  styles: `
    .cut {
      mask-image: linear-gradient(black calc(100% - 4em), transparent);
    }
  `,
})
export class OverviewComponent {
  readonly componentData = input.required<TabEntry<HtmlTab>>();

  protected readonly readMore = signal(false);
  private readonly description = computed(() => this.componentData().componentRespData.description ?? '');
  protected readonly isCut = computed(
    () =>
      this.componentData().pageName === 'course-detail' &&
      !this.readMore() &&
      this.description().length > PREVIEW_CHARACTERS,
  );
  protected readonly html = computed(() =>
    this.description().slice(0, this.isCut() ? PREVIEW_CHARACTERS : undefined),
  );
}

/** Every other tab that is one piece of HTML. */
@Component({
  selector: 'app-common-content-hub-content',
  imports: [RichTextComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<app-rich-text [html]="componentData().componentRespData.description" />`,
  styleUrl: './tab.css',
})
export class CommonContentHubContentComponent {
  readonly componentData = input.required<TabEntry<HtmlTab>>();
}
