import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectClose } from '@app/core/base/overlay/popups';
import type { CountryCriterion } from '@wire/search-criteria';
import { ChipSection } from './chip-section.component';
import { chosenCountries, countryChips, type CountryGroup } from './filter-choices';
import { FilterSheet } from './filter-sheet.component';

@Component({
  selector: 'app-country-popup',
  imports: [ChipSection, FilterSheet],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-filter-sheet
      heading="Filter"
      action="Update results"
      (closed)="closeWith()"
      (submitted)="updateResults(countries.chosen())"
    >
      <app-chip-section #countries [chips]="chips()" />
    </app-filter-sheet>
  `,
})
export class CountryPopupComponent {
  readonly studyCountriesFilters = input.required<CountryGroup>();
  readonly closeWith = injectClose<{ studyCountriesFilters: CountryCriterion[] }>();

  protected readonly chips = computed(() => countryChips(this.studyCountriesFilters()));

  protected updateResults(ids: readonly string[]): void {
    void this.closeWith({ studyCountriesFilters: chosenCountries(this.studyCountriesFilters(), ids) });
  }
}
