import { CourseSummary } from './courses';
import { camelIds } from './identity';
import { PreferredCountry } from './preferences';
import { list, nullable, oneOf, optional, record, text, Type, type Static } from './record';

const wanted = optional(oneOf('Y'));

/** What the student has chosen in the filters. Whatever is not chosen is missing. */
export const CourseFilterSelection = record({
  subjectArea: optional(list(text)),
  /** Names of countries; ids when the filters were opened from the omni search. */
  destinationList: optional(list(text)),
  studyLevelId: optional(list(text)),
  studyMode: optional(list(text)),
  /** A single id, not a list, when an institution's own search has no institutions to choose from. */
  institutionList: optional(Type.Union([list(text), text])),
  tivrel: wanted,
  scholarship: wanted,
  onCampusAccommodation: wanted,
  internship: wanted,
  cityList: optional(list(text)),
});
export type CourseFilterSelection = Static<typeof CourseFilterSelection>;

export const CourseFilterRequest = record({
  ...camelIds,
  correlationId: optional(nullable(text)),
  screenType: oneOf('filters_screen', 'applied_filters'),
  pageName: text,
  courseFilters: CourseFilterSelection,
  keyAttributes: record({
    destination: optional(list(PreferredCountry)),
    geoCountryCode: nullable(text),
    listTypeId: optional(text),
    listId: optional(text),
    pageNo: Type.Number(),
    recordsPerPage: Type.Number(),
    highestQualCountryCode: text,
    highestQualCountryName: text,
    subjectKeyword: optional(text),
    subjectId: optional(list(text)),
  }),
});
export type CourseFilterRequest = Static<typeof CourseFilterRequest>;

export const FilteredCourses = record({
  courses: list(CourseSummary),
  heroImage: optional(text),
  listId: optional(text),
  listTypeId: optional(text),
  tabDisplayName: text,
  totalNumberofCourses: Type.Number(),
  totalNumberOfPages: Type.Number(),
});
export type FilteredCourses = Static<typeof FilteredCourses>;

/** The options of each section of the filters, by the section's name as it is shown. */
export const CourseFilterSections = record({
  'Subject area': optional(list(record({ subjectArea: text }))),
  Institution: optional(list(record({ institutionId: text, institutionName: text }))),
  'Study destination': optional(list(record({ Country: text, countryId: text, countryCode: text }))),
  'Study level': optional(list(record({ studyLevelId: text, studyLevelName: text }))),
  'Study mode': optional(list(text)),
  'Tivrel & amenities': optional(list(text)),
  States: optional(list(record({ statesName: text }))),
});
export type CourseFilterSections = Static<typeof CourseFilterSections>;

/** "filters_screen" asks for the sections, "applied_filters" for courses. The omni search gets both at once. */
export const CourseFilterAnswer = record({
  ...CourseFilterSections.properties,
  result: optional(list(FilteredCourses)),
  selectedFilters: optional(CourseFilterSelection),
});
export type CourseFilterAnswer = Static<typeof CourseFilterAnswer>;

export const BestMatchAnswer = record({ course_ids: list(text) });
export type BestMatchAnswer = Static<typeof BestMatchAnswer>;
