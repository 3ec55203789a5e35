import { list, optional, record, text, Type, type Static } from './record';

/** Filter options go back to the backend as they came, with the marks that the popups add. */
const marks = { isChecked: optional(Type.Boolean()), onboardingResultFlag: optional(Type.Boolean()) };

export const CountryCriterion = record({
  destination_country_id: optional(text),
  destination_country: optional(text),
  country_id: optional(text),
  country_name: optional(text),
  ...marks,
});
export type CountryCriterion = Static<typeof CountryCriterion>;

export const LevelCriterion = record({
  study_level_id: text,
  study_level_name: text,
  study_levl: optional(text),
  ...marks,
});
export type LevelCriterion = Static<typeof LevelCriterion>;

/** "Y" when wanted. Otherwise an empty string or, from the omni search, an empty list. */
export const AmenityCriterion = Type.Union([text, list(text)]);
export type AmenityCriterion = Static<typeof AmenityCriterion>;

/** What a results page searches for. An empty or missing filter lets everything through. */
export const SearchCriteria = record({
  subject_keyword: text,
  /** The result type; omni search only. */
  search_options: optional(text),
  /** Always one entry, with empty strings when no subject was picked. */
  subjects: list(record({ subject_id: text, subject_name: text })),
  country: optional(list(CountryCriterion)),
  qualification: optional(list(LevelCriterion)),
  intake_year: optional(list(text)),
  on_campus_accommodation: optional(AmenityCriterion),
  internship: optional(AmenityCriterion),
  scholarship: optional(AmenityCriterion),
  topic: optional(list(text)),
  /** For further pages of institutions: the list that came with the first page. */
  filtered_institution_list: optional(Type.Union([list(text), text])),
});
export type SearchCriteria = Static<typeof SearchCriteria>;

export const ResultsTitle = record({
  title: optional(text),
  subjectTitle: optional(text),
  subjectImage: optional(text),
  heroImage: optional(text),
});
export type ResultsTitle = Static<typeof ResultsTitle>;

export const ResultsCount = record({ overAllCourseCount: optional(Type.Union([text, Type.Number()])) });
export type ResultsCount = Static<typeof ResultsCount>;

/** The header module's content on every results page. */
export interface ResultsHeader {
  title?: ResultsTitle;
  'no-of-results'?: ResultsCount;
}

export const FilterButton = record({ filterCta: text });
export type FilterButton = Static<typeof FilterButton>;
