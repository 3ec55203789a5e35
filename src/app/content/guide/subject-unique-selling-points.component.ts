/*
 * Lists the selling points of a subject, each with a picture and a short text. The request goes
 * out when the widget comes into sight, and the template keeps a placeholder, with a retry, until
 * there is a value. A point without a logo of its own gets a stock drawing and shows its title as
 * well.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { type ComponentData, componentEntry } from '@app/core/api/component-data/component-data';
import { UtilityService } from '@app/core/utility.service';
import { PlaceholderComponent } from '../ui/placeholder.component';
import { WidgetContext } from '../widget-context';

/**
 * File names under assets/art, without the extension. Their order decides which position gets
 * which drawing.
 */
const FALLBACK_ART = ['books', 'rocket', 'trophy', 'globe', 'graduate'];

/** Why a subject is worth studying. */
@Component({
  selector: 'app-subject-unique-selling-points',
  imports: [PlaceholderComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (point of points.value(); track $index) {
      <div class="point">
        <img
          [id]="'subjectArticle-uniqueSellingPointsLogo' + $index"
          [src]="point.uniqueSellingPointsLogo || fallbackIcon($index)"
          alt=""
          width="40"
          height="40"
        />
        <p [id]="'subjectArticle-uniqueSellingPointsContent' + $index">
          @if (!point.uniqueSellingPointsLogo) {
            <strong>{{ point.uniqueSellingPointsTitle }}</strong>
          }
          {{ point.teaserContent }}
        </p>
      </div>
    }
    @if (!points.value()) {
      <app-placeholder [failed]="points.failed()" (retried)="points.load()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--uvo-space-4);
    }
    .point {
      display: flex;
      align-items: center;
      gap: var(--uvo-space-4);
      padding-inline: var(--uvo-gutter);
    }
    strong {
      display: block;
      font-weight: 600;
    }
  `,
})
export class SubjectUniqueSellingPointsComponent {
  readonly componentData = input.required<ComponentData>();

  private readonly context = new WidgetContext();
  private readonly utilityService = inject(UtilityService);

  /**
   * No entry in the answer gives an empty array, not undefined. The array is truthy, so the
   * placeholder disappears and the widget stays empty instead of seeming to load forever.
   */
  protected readonly points = this.context.loadOnSight('selling points', async () => {
    const data = this.componentData();
    const answer = await this.context.ask(await this.utilityService.payload(data));
    return componentEntry(answer, data.moduleName, 'unique-selling-points-component')?.data ?? [];
  });

  /**
   * Starts over after the last drawing: index 7 with five names gives 7 % 5 = 2, which is the
   * trophy. The same position gets the same drawing on each render.
   */
  protected fallbackIcon(index: number): string {
    return `assets/art/${FALLBACK_ART[index % FALLBACK_ART.length]}.svg`;
  }
}
