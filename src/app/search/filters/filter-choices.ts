/*
 * Converts between the backend's option lists, the search criteria and what the filter popups
 * show. For levels, countries and topics, a group pairs the options with the current selection, a
 * chips function prepares it for display, and a chosen function turns the picked ids back into
 * filters. Amenities take a path of their own, from criteria to switches and back to fields.
 * Missing lists or criteria become empty arrays, so a popup can be drawn before its options are
 * there.
 */
import type { Choice } from '@app/ui/chip-group';
import type { OptionLists } from '@wire/profile';
import type {
  AmenityCriterion,
  CountryCriterion,
  LevelCriterion,
  SearchCriteria,
} from '@wire/search-criteria';

/**
 * `Required` removes the undefined from the optional lists, so that their element types can be
 * taken with `[number]`.
 */
type Lists = Required<OptionLists>;
type LevelOption = Lists['studyLevelList'][number];
type CountryOption = Lists['studyCountriesList'][number];
export type AmenityOption = Lists['otherOptions'][number];

/** One section of a filter popup: what can be chosen, and what the current results are filtered by. */
interface OptionGroup<Option, Selected> {
  filterTitle: string;
  optionsList: Option[];
  selectedOptions: Selected[];
}
export type LevelGroup = OptionGroup<LevelOption, LevelCriterion>;
export type CountryGroup = OptionGroup<CountryOption, CountryCriterion>;
export type TopicGroup = OptionGroup<string, string>;

export interface TopicFilter {
  name: string;
  isChecked: boolean;
}

export type Amenities = Partial<
  Record<'internship' | 'onCampusAccommodation' | 'scholarship', AmenityCriterion>
>;

/** What the subject search's popup returns. */
export type SearchFilterRecord = Amenities & {
  studyLevelFilters?: LevelCriterion[];
  studyCountriesFilters?: CountryCriterion[];
};

/** What the omni search's popup returns. */
export type OmniMoreFilters = SearchFilterRecord & { keywordListFilters?: TopicFilter[] };

/**
 * Shared by the chip section's paging and `chosenTopicsFirst`, which must agree on how many topics
 * are visible at first.
 */
export const TOPICS_PER_PAGE = 10;

export const levelGroup = (lists: OptionLists, criteria?: SearchCriteria): LevelGroup => ({
  filterTitle: 'Study Level',
  optionsList: lists.studyLevelList ?? [],
  selectedOptions: criteria?.qualification ?? [],
});

export const countryGroup = (lists: OptionLists, criteria?: SearchCriteria): CountryGroup => ({
  filterTitle: 'Country',
  optionsList: lists.studyCountriesList ?? [],
  selectedOptions: criteria?.country ?? [],
});

export const topicGroup = (lists: OptionLists, criteria?: SearchCriteria): TopicGroup => ({
  filterTitle: 'Topics',
  optionsList: lists.keywordsList ?? [],
  selectedOptions: criteria?.topic ?? [],
});

/** Moves chosen topics that "See more topics" would hide to the front, the last one first. */
export function chosenTopicsFirst(group: TopicGroup): TopicGroup {
  // Each topic is looked up in the list as rearranged so far. An unknown topic has index -1, which
  // is below the limit too, so it changes nothing. Moving builds a new array, and the backend's
  // list keeps its order.
  const optionsList = group.selectedOptions.reduce(
    (topics, topic) =>
      topics.indexOf(topic) < TOPICS_PER_PAGE ? topics : [topic, ...topics.filter((one) => one !== topic)],
    group.optionsList,
  );
  return { ...group, optionsList };
}

/** A group as chips. */
export interface Chips {
  title: string;
  choices: Choice[];
  /**
   * Ids from the criteria, which need not all occur among the choices.
   */
  chosen: string[];
}

export const levelChips = ({ filterTitle, optionsList, selectedOptions }: LevelGroup): Chips => ({
  title: filterTitle,
  choices: optionsList.map((level) => ({ id: level.study_level_id, text: level.study_level_name })),
  chosen: selectedOptions.map((level) => level.study_level_id),
});

/**
 * Only a two-letter id such as 'CA' is used as a flag. A selected country may carry its id in
 * either of two fields; one with neither yields an empty array, which `flatMap` drops.
 */
export const countryChips = ({ filterTitle, optionsList, selectedOptions }: CountryGroup): Chips => ({
  title: filterTitle,
  choices: optionsList.map(({ destination_country_id: id, destination_country: text }) => ({
    id,
    text,
    flag: /^[a-z]{2}$/i.test(id) ? id : undefined,
  })),
  chosen: selectedOptions.flatMap((country) => country.country_id ?? country.destination_country_id ?? []),
});

/**
 * A topic has no separate id, so its name serves as both id and text.
 */
export const topicChips = ({ filterTitle, optionsList, selectedOptions }: TopicGroup): Chips => ({
  title: filterTitle,
  choices: optionsList.map((topic) => ({ id: topic, text: topic })),
  chosen: selectedOptions,
});

type Ids = readonly string[];

/**
 * The result follows the order of the options, not of the taps: options A, B, C with ids C, A give
 * A, C. Ids without an option are dropped.
 */
export const chosenLevels = ({ optionsList }: LevelGroup, ids: Ids): LevelCriterion[] =>
  optionsList
    .filter((level) => ids.includes(level.study_level_id))
    .map((level) => ({ ...level, isChecked: true }));

/**
 * Returns the option's own `destination_` fields; `withCountryFields` adds `country_id` and
 * `country_name` for searches that read those.
 */
export const chosenCountries = ({ optionsList }: CountryGroup, ids: Ids): CountryCriterion[] =>
  optionsList
    .filter((country) => ids.includes(country.destination_country_id))
    .map((country) => ({ ...country, isChecked: true }));

/** Course searches read a country from other fields than the article search does. */
export const withCountryFields = (country: CountryCriterion): CountryCriterion => ({
  ...country,
  country_id: country.destination_country_id,
  country_name: country.destination_country,
});

export const chosenTopics = ({ optionsList }: TopicGroup, ids: Ids): TopicFilter[] =>
  optionsList.filter((name) => ids.includes(name)).map((name) => ({ name, isChecked: true }));

/** The backend's options have no ids: they are recognised by their labels. */
const AMENITY_FIELDS = new Map<string, keyof Amenities>([
  ['Internships available?', 'internship'],
  ['On campus accommodation?', 'onCampusAccommodation'],
  ['Scholarships available?', 'scholarship'],
]);

export interface AmenitySwitch {
  label: string;
  value: AmenityCriterion | undefined;
}

/**
 * The accommodation field is spelled differently in the criteria, so the fields are copied one by
 * one.
 */
export const amenitiesIn = (criteria?: SearchCriteria): Amenities => ({
  internship: criteria?.internship,
  onCampusAccommodation: criteria?.on_campus_accommodation,
  scholarship: criteria?.scholarship,
});

export function amenitySwitches(options: AmenityOption[], current: Amenities): AmenitySwitch[] {
  return options.map(({ option_value: label, option_id }) => {
    const field = AMENITY_FIELDS.get(label);
    // A known amenity takes its current value, or an empty string when none is set. An option with
    // an unfamiliar label has no field to look up and keeps its `option_id` as value.
    return { label, value: field ? (current[field] ?? '') : option_id };
  });
}

/**
 * Reverses `amenitySwitches`. Values are passed on as they are, so a switch that was not touched
 * returns what it was opened with, while one turned off returns an empty string.
 */
export function chosenAmenities(switches: AmenitySwitch[]): Amenities {
  const amenities: Amenities = {};
  for (const { label, value } of switches) {
    const field = AMENITY_FIELDS.get(label);
    // Skips labels without a field. Labels must match the table exactly, so a reworded option
    // would still show a switch but no longer reach the filters.
    if (field) amenities[field] = value;
  }
  return amenities;
}
