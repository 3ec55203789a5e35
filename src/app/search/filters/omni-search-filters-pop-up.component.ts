import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, viewChild } from '@angular/core';
import { injectClose } from '@app/core/base/overlay/popups';
import type { SearchCriteria } from '@wire/search-criteria';
import { AmenitySwitches } from './amenity-switches.component';
import { ChipSection } from './chip-section.component';
import {
  amenitiesIn,
  type AmenityOption,
  amenitySwitches,
  type Chips,
  chosenAmenities,
  chosenCountries,
  chosenLevels,
  chosenTopics,
  countryChips,
  type CountryGroup,
  levelChips,
  type LevelGroup,
  type OmniMoreFilters,
  topicChips,
  type TopicGroup,
  withCountryFields,
} from './filter-choices';
import { FilterSheet } from './filter-sheet.component';

function chipsIfAny<Group>(group: Group | undefined, chipsOf: (group: Group) => Chips): Chips | undefined {
  const chips = group && chipsOf(group);
  return chips && chips.choices.length ? chips : undefined;
}

/** "More filters" of the omni search's guidance results. A section that is not given is left out of the result too. */
@Component({
  selector: 'app-omni-search-filters-pop-up',
  imports: [AmenitySwitches, ChipSection, FilterSheet],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-filter-sheet
      heading="Filters"
      action="UPDATE RESULTS"
      (closed)="closeWith()"
      (submitted)="updateFilters()"
    >
      @if (levels(); as chips) {
        <app-chip-section #level [chips]="chips" [many]="false" />
      }
      @if (countries(); as chips) {
        <app-chip-section #country [chips]="chips" />
      }
      @if (otherOptionsFilters()) {
        <app-amenity-switches [(switches)]="switches" />
      }
      @if (topics(); as chips) {
        <app-chip-section #topic [chips]="chips" [paged]="true" />
      }
    </app-filter-sheet>
  `,
})
export class OmniSearchFiltersPopUpComponent {
  readonly studyLevelFilters = input<LevelGroup>();
  readonly studyCountriesFilters = input<CountryGroup>();
  readonly otherOptionsFilters = input<{ optionsList: AmenityOption[]; selectedOptions?: SearchCriteria }>();
  readonly topicOptionFilters = input<TopicGroup>();
  readonly closeWith = injectClose<OmniMoreFilters>();

  private readonly levelSection = viewChild<ChipSection>('level');
  private readonly countrySection = viewChild<ChipSection>('country');
  private readonly topicSection = viewChild<ChipSection>('topic');

  protected readonly levels = computed(() => chipsIfAny(this.studyLevelFilters(), levelChips));
  protected readonly countries = computed(() => chipsIfAny(this.studyCountriesFilters(), countryChips));
  protected readonly topics = computed(() => chipsIfAny(this.topicOptionFilters(), topicChips));
  protected readonly switches = linkedSignal(() => {
    const { optionsList = [], selectedOptions } = this.otherOptionsFilters() ?? {};
    return amenitySwitches(optionsList, amenitiesIn(selectedOptions));
  });

  protected updateFilters(): void {
    const [levels, countries, topics] = [
      this.studyLevelFilters(),
      this.studyCountriesFilters(),
      this.topicOptionFilters(),
    ];
    const chosenIn = (section?: ChipSection) => section?.chosen() ?? [];
    void this.closeWith({
      ...(levels && { studyLevelFilters: chosenLevels(levels, chosenIn(this.levelSection())) }),
      ...(countries && {
        studyCountriesFilters: chosenCountries(countries, chosenIn(this.countrySection())).map(
          withCountryFields,
        ),
      }),
      ...chosenAmenities(this.switches()),
      ...(topics && { keywordListFilters: chosenTopics(topics, chosenIn(this.topicSection())) }),
    });
  }
}
