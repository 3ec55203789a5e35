import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { countOf } from '../../header/results-header';
import { OmniResults } from './omni-results';

/** The number of results; with course filters applied, the number of filtered courses. */
@Component({
  selector: 'app-omni-search-no-of-results',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (noOfResults(); as count) {
      <p class="uvo-tag">{{ count }}</p>
    }
  `,
})
export class OmniSearchNoOfResultsComponent {
  readonly componentData = input.required<ComponentData>();

  private readonly results = inject(OmniResults);

  protected readonly noOfResults = computed(() => {
    const total = this.results.courses()?.totalNumberofCourses;
    if (this.results.foundNothing() || this.results.hasFailed()) return '';
    // The unfiltered course total ignores the result type, so it only stands in for a missing count.
    return (this.results.appliedFilters() && total) || countOf(this.componentData()) || total;
  });
}
