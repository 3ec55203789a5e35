/*
 * Offers countries and topics as further filters for the omni search, and closes with both
 * selections together. The option lists and the criteria give one group for each of the two, which
 * feeds the chips on the way in and turns the chosen ids back into filters on the way out. Unlike
 * the course filters, nothing is written to local storage here.
 */
import { ChangeDetectionStrategy, Component, computed, input, viewChild } from '@angular/core';
import { injectClose } from '@app/core/base/overlay/popups';
import type { SearchCriteria } from '@wire/search-criteria';
import { ChipSection } from './chip-section.component';
import {
  chosenCountries,
  chosenTopics,
  countryChips,
  countryGroup,
  type OmniMoreFilters,
  topicChips,
  topicGroup,
  withCountryFields,
} from './filter-choices';
import { FilterSheet } from './filter-sheet.component';
import type { FilterOptions } from './search-results.service';

/** "More filters" of the omni search's guidance results. */
@Component({
  selector: 'app-omni-search-filters-pop-up',
  imports: [ChipSection, FilterSheet],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-filter-sheet
      heading="Filters"
      action="UPDATE RESULTS"
      [options]="options()"
      (closed)="closeWith()"
      (submitted)="updateFilters()"
    >
      @if (countryChips().choices.length) {
        <app-chip-section #country [chips]="countryChips()" />
      }
      @if (topicChips().choices.length) {
        <app-chip-section #topic [chips]="topicChips()" [paged]="true" />
      }
    </app-filter-sheet>
  `,
})
export class OmniSearchFiltersPopUpComponent {
  readonly options = input.required<FilterOptions>();
  readonly criteria = input<SearchCriteria>();
  readonly closeWith = injectClose<OmniMoreFilters>();

  /**
   * Undefined while the list has no choices, since the template then leaves the section out. The
   * same holds for the topics.
   */
  private readonly countrySection = viewChild<ChipSection>('country');
  private readonly topicSection = viewChild<ChipSection>('topic');

  /**
   * The empty object keeps the groups computable before the options have loaded.
   */
  private readonly countries = computed(() => countryGroup(this.options().value() ?? {}, this.criteria()));
  private readonly topics = computed(() => topicGroup(this.options().value() ?? {}, this.criteria()));
  protected readonly countryChips = computed(() => countryChips(this.countries()));
  protected readonly topicChips = computed(() => topicChips(this.topics()));

  protected updateFilters(): void {
    // A missing section counts as nothing chosen. With three countries offered but no topics, the
    // country ids come from the chips and the topic ids are an empty list.
    const countryIds = this.countrySection()?.chosen() ?? [];
    void this.closeWith({
      studyCountriesFilters: chosenCountries(this.countries(), countryIds).map(withCountryFields),
      keywordListFilters: chosenTopics(this.topics(), this.topicSection()?.chosen() ?? []),
    });
  }
}
