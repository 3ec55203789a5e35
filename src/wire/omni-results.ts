/*
 * Describes the answer of the omni search, in which one object holds a page of results for each of
 * five tabs. Course, scholarship and guidance rows reuse the schemas of those features, while
 * institutions and subject guides get their row schemas here. All five tabs are required, but the
 * list inside a tab may be missing, so a reader has to handle that.
 */
import { GuidanceArticle } from './articles';
import { CourseSummary } from './courses';
import { list, optional, record, text, Type, type Static } from './record';
import { ScholarshipRecord } from './scholarships';

export const InstitutionResult = record({
  uvoInstitutionId: text,
  institutionName: text,
  institutionLogoUrl: optional(text),
  cityName: optional(text),
  countryCode: optional(text),
  theRanking: optional(Type.Number()),
  the_total_ranking: optional(Type.Number()),
  courseCount: optional(Type.Number()),
});
export type InstitutionResult = Static<typeof InstitutionResult>;

export const SubjectGuideResult = record({
  subjectArticleId: text,
  title: text,
  bannerImage: optional(text),
  subjectArea: text,
});
export type SubjectGuideResult = Static<typeof SubjectGuideResult>;

/**
 * Spread into the members before record() closes each tab, so a field added here is accepted on
 * all five.
 */
const tab = { tabDisplayName: text, totalNumberOfPages: optional(Type.Number()) };

/** One page of each tab of the omni search, by component name. */
export const OmniResultPages = record({
  'dynamic-omni-search-courses-component': record({ ...tab, courses: optional(list(CourseSummary)) }),
  'dynamic-omni-search-institution-component': record({
    ...tab,
    data: optional(list(InstitutionResult)),
    /** Goes back with the requests for further pages. */
    filteredInstitutionList: optional(list(text)),
  }),
  'dynamic-omni-search-scholarship-component': record({ ...tab, data: optional(list(ScholarshipRecord)) }),
  'dynamic-omni-search-guidance-component': record({ ...tab, data: optional(list(GuidanceArticle)) }),
  'dynamic-omni-search-subject-article-component': record({
    ...tab,
    data: optional(list(SubjectGuideResult)),
  }),
});
export type OmniResultPages = Static<typeof OmniResultPages>;
