/*
 * Lets the student choose study countries in a popup and returns them to whoever opened it. The
 * options and the criteria in force are combined into a group, the group becomes chips, and on
 * submit the chosen ids are turned back into country criteria.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectClose } from '@app/core/base/overlay/popups';
import type { CountryCriterion, SearchCriteria } from '@wire/search-criteria';
import { ChipSection } from './chip-section.component';
import { chosenCountries, countryChips, countryGroup } from './filter-choices';
import { FilterSheet } from './filter-sheet.component';
import type { FilterOptions } from './search-results.service';

@Component({
  selector: 'app-country-popup',
  imports: [ChipSection, FilterSheet],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-filter-sheet
      heading="Filter"
      action="Update results"
      [options]="options()"
      (closed)="closeWith()"
      (submitted)="updateResults(countries.chosen())"
    >
      <app-chip-section #countries [chips]="chips()" />
    </app-filter-sheet>
  `,
})
export class CountryPopupComponent {
  readonly options = input.required<FilterOptions>();
  readonly criteria = input<SearchCriteria>();
  /**
   * Called without a value when the sheet is dismissed, so the opener can tell that from an update
   * with no country chosen, which returns an empty list.
   */
  readonly closeWith = injectClose<{ studyCountriesFilters: CountryCriterion[] }>();

  /**
   * Until the options have a value the group has no choices; it is worked out again once they
   * arrive.
   */
  private readonly group = computed(() => countryGroup(this.options().value() ?? {}, this.criteria()));
  protected readonly chips = computed(() => countryChips(this.group()));

  protected updateResults(ids: readonly string[]): void {
    void this.closeWith({ studyCountriesFilters: chosenCountries(this.group(), ids) });
  }
}
