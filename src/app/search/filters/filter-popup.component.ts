/*
 * Narrows a course search by level, country and amenity, and hands the picks back as one record.
 * The loaded option lists and the current criteria are combined into groups, and the chips are
 * derived from the groups. On submit the chosen chip ids are matched against the same groups,
 * joined with the amenity switches, stored and passed to closeWith.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, viewChild } from '@angular/core';
import { injectClose } from '@app/core/base/overlay/popups';
import { local } from '@app/core/base/storage/text-store';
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
  countryGroup,
  levelChips,
  levelGroup,
  type SearchFilterRecord,
  withCountryFields,
} from './filter-choices';
import { FilterSheet } from './filter-sheet.component';
import type { FilterOptions } from './search-results.service';

/** The filters of the subject search. */
@Component({
  selector: 'app-filter-popup',
  imports: [AmenitySwitches, ChipSection, FilterSheet],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-filter-sheet
      heading="Filter courses"
      action="UPDATE RESULTS"
      [options]="options()"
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
  readonly options = input.required<FilterOptions>();
  readonly criteria = input<SearchCriteria>();
  /** One institution's courses are filtered by level only. */
  readonly isInstitution = input(false);
  /**
   * The close button calls this without a record, and the filter bar then changes nothing.
   */
  readonly closeWith = injectClose<SearchFilterRecord>();

  private readonly countrySection = viewChild<ChipSection>('country');
  /**
   * Empty until the options arrive. Angular creates projected content even while the sheet shows
   * its load state, so the groups, chips and switches must cope with no lists.
   */
  private readonly lists = computed(() => this.options().value() ?? {});
  private readonly levelGroup = computed(() => levelGroup(this.lists(), this.criteria()));
  private readonly countryGroup = computed(() => countryGroup(this.lists(), this.criteria()));
  protected readonly levels = computed(() => levelChips(this.levelGroup()));
  protected readonly countries = computed(() => countryChips(this.countryGroup()));
  /**
   * Writable because the amenity switches set it by two-way binding, but computed afresh when the
   * lists or the criteria change, which drops toggles not yet submitted. A stored record wins over
   * the amenities in the criteria.
   */
  protected readonly switches = linkedSignal(() =>
    amenitySwitches(
      this.lists().otherOptions ?? [],
      local.readJson<SearchFilterRecord>('filterObj') ?? amenitiesIn(this.criteria()),
    ),
  );

  protected updateResults(levelIds: readonly string[]): void {
    // There is no country section for an institution or when no countries are offered. The ids
    // already chosen in the chips then stand in for it.
    const countryIds = this.countrySection()?.chosen() ?? this.countries().chosen;
    const filters: SearchFilterRecord = {
      studyLevelFilters: chosenLevels(this.levelGroup(), levelIds),
      studyCountriesFilters: chosenCountries(this.countryGroup(), countryIds).map(withCountryFields),
      ...chosenAmenities(this.switches()),
    };
    // Stored before closing, because the switches start from this record when the popup is next
    // opened.
    local.set('filterObj', JSON.stringify(filters));
    void this.closeWith(filters);
  }
}
