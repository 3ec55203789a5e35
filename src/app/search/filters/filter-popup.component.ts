import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, viewChild } from '@angular/core';
import { injectClose } from '@app/core/base/overlay/popups';
import { local } from '@app/core/base/storage/text-store';
import type { OptionLists } from '@wire/profile';
import type { SearchCriteria } from '@wire/search-criteria';
import { AmenitySwitches } from './amenity-switches.component';
import { ChipSection } from './chip-section.component';
import {
  amenitiesIn,
  amenitySwitches,
  chosenAmenities,
  chosenCountries,
  chosenLevels,
  countryChips,
  type CountryGroup,
  levelChips,
  type LevelGroup,
  type SearchFilterRecord,
  withCountryFields,
} from './filter-choices';
import { FilterSheet } from './filter-sheet.component';

/** The filters of the subject search. */
@Component({
  selector: 'app-filter-popup',
  imports: [AmenitySwitches, ChipSection, FilterSheet],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-filter-sheet
      heading="Filter courses"
      action="UPDATE RESULTS"
      (closed)="closeWith()"
      (submitted)="updateResults(level.chosen())"
    >
      <app-chip-section #level [chips]="levels()" [many]="false" />
      @if (!isInstitution()) {
        @if (countries().choices.length) {
          <app-chip-section #country [chips]="countries()" />
        }
        <app-amenity-switches [(switches)]="switches" />
      }
    </app-filter-sheet>
  `,
})
export class FilterPopupComponent {
  readonly studyLevelFilters = input.required<LevelGroup>();
  readonly studyCountriesFilters = input.required<CountryGroup>();
  readonly filterOptions = input.required<OptionLists>();
  readonly inPayloadSearchCriteria = input<SearchCriteria>();
  /** One institution's courses are filtered by level only. */
  readonly isInstitution = input(false);
  readonly closeWith = injectClose<SearchFilterRecord>();

  private readonly countrySection = viewChild<ChipSection>('country');
  protected readonly levels = computed(() => levelChips(this.studyLevelFilters()));
  protected readonly countries = computed(() => countryChips(this.studyCountriesFilters()));
  protected readonly switches = linkedSignal(() =>
    amenitySwitches(
      this.filterOptions().otherOptions ?? [],
      local.readJson<SearchFilterRecord>('filterObj') ?? amenitiesIn(this.inPayloadSearchCriteria()),
    ),
  );

  protected updateResults(levelIds: readonly string[]): void {
    const countryIds = this.countrySection()?.chosen() ?? this.countries().chosen;
    const filters: SearchFilterRecord = {
      studyLevelFilters: chosenLevels(this.studyLevelFilters(), levelIds),
      studyCountriesFilters: chosenCountries(this.studyCountriesFilters(), countryIds).map(withCountryFields),
      ...chosenAmenities(this.switches()),
    };
    local.set('filterObj', JSON.stringify(filters));
    void this.closeWith(filters);
  }
}
