import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { chevronForward, informationCircleOutline } from 'ionicons/icons';
import { Icon } from './icon';

/**
 * Title of a section, with an optional information button and a "more" link at the right. Without a title it is a
 * placeholder.
 */
@Component({
  selector: 'uvo-section-heading',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (title(); as text) {
      <h2 [attr.id]="titleId()">{{ text }}</h2>
    } @else if (title() === undefined) {
      <span class="uvo-bone" aria-hidden="true"></span>
    }
    @if (infoLabel(); as label) {
      <button type="button" class="info uvo-icon-button" [attr.aria-label]="label" (click)="info.emit()">
        <uvo-icon [of]="icons.informationCircleOutline" />
      </button>
    }
    @if (more(); as text) {
      <button type="button" class="uvo-link more" [attr.id]="moreId()" (click)="moreTapped.emit()">
        {{ text }}<uvo-icon [of]="icons.chevronForward" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: 44px;
      /* The buttons are taller than the text; this keeps the spacing above relative to the text. */
      margin-top: min(0px, (1.25 * 1.25rem - 44px) / 2);
      padding: 0 var(--uvo-gutter);
    }
    /* With large text the "more" link moves below the title. */
    @container app (max-width: 18rem) {
      :host {
        flex-wrap: wrap;
      }
    }
    h2 {
      min-width: 0;
    }
    .uvo-bone {
      width: 55%;
      height: 24px;
    }
    .info {
      font-size: 20px;
      color: var(--uvo-ink-3);
    }
    .more {
      flex: none;
      display: flex;
      align-items: center;
      gap: 4px;
      min-height: 44px;
      margin-inline-start: auto;
      font: var(--uvo-text-small);
      font-weight: 600;
    }
  `,
})
export class SectionHeading {
  /** Undefined shows a placeholder. */
  readonly title = input<string | null>();
  readonly titleId = input<string>();
  readonly infoLabel = input<string>();
  readonly more = input<string>();
  readonly moreId = input<string>();
  readonly info = output<void>();
  readonly moreTapped = output<void>();
  protected readonly icons = { chevronForward, informationCircleOutline };
}
