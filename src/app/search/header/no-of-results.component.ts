/*
 * Shows the number of results as a tag, or nothing at all. The count arrives as text, and the
 * empty text for a missing or zero count makes the template leave the tag out.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { countOf } from './results-header';

@Component({
  selector: 'app-no-of-results',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (noOfResults(); as count) {
      <p class="uvo-tag">{{ count }}</p>
    }
  `,
})
export class NoOfResultsComponent {
  readonly componentData = input.required<ComponentData>();

  protected readonly noOfResults = computed(() => countOf(this.componentData()));
}
