import { CourseSummary } from './courses';
import { snakeIds } from './identity';
import { UserPreferences } from './preferences';
import { list, nullable, oneOf, optional, record, text, Type, type Static } from './record';

/** The fields besides value and text depend on the kind of question: see `mappingField`. */
export const OnboardingOption = record({
  option_value: text,
  option_desc: text,
  option_id: optional(text),
  subject_display_name: optional(text),
  subject_name: optional(text),
  /** A number, sent as a string. */
  subject_display_order: optional(text),
  is_popular_subject: optional(text),
  /** Empty for a subject of the top level, else the value of its parent subject. */
  parent_subject_id: optional(text),
  /** For a study level: the question that follows when it is chosen. */
  optionReferenceQuestions: optional(list(text)),
});
export type OnboardingOption = Static<typeof OnboardingOption>;

export const OnboardingQuestion = record({
  questionId: text,
  label: text,
  /** The list of `UserPreferences` that the answer fills; empty for the country of the highest qualification. */
  mappingField: oneOf('preferredCountryCode', 'subject', 'studyPlanDate', 'preferredStudyLevel', ''),
  options: list(OnboardingOption),
});
export type OnboardingQuestion = Static<typeof OnboardingQuestion>;

export const OnboardingQuestionsAnswer = record({
  onboarding_questions: record({
    items: list(record({ fields: record({ questions: list(OnboardingQuestion) }) })),
    includes: record({ referenceQuestions: list(record({ question: OnboardingQuestion })) }),
  }),
});
export type OnboardingQuestionsAnswer = Static<typeof OnboardingQuestionsAnswer>;

export const OnboardingSearchRequest = record({
  ...snakeIds,
  /** A list whose question was not asked is missing. */
  onboarding: optional(nullable(Type.Partial(UserPreferences))),
  /** "True" stores the preferences and nothing more. */
  onlyUserPreferrenceUpdate: oneOf('True', 'False'),
});
export type OnboardingSearchRequest = Static<typeof OnboardingSearchRequest>;

export const OnboardingSearchAnswer = record({
  status_code: Type.Number(),
  onboarding_search_results: optional(
    record({
      courses: list(CourseSummary),
      total_course: Type.Number(),
      countries: list(text),
    }),
  ),
});
export type OnboardingSearchAnswer = Static<typeof OnboardingSearchAnswer>;

/** What a swipe card shows and sends of a course. */
export const RecommendedCourse = record({
  uvoCourseId: text,
  opportunityId: text,
  uvoInstitutionId: text,
  uvoCourseTitle: text,
  institutionName: text,
  institutionLogoUrl: optional(text),
  city: text,
  countryCode: optional(text),
  countryName: text,
  theRanking: optional(Type.Number()),
  studyLevelDescription: optional(text),
  /** The score that the course asks for in the company's own entry test. */
  tanvoScore: optional(text),
  currency: optional(text),
  courseFee: optional(text),
  algorithmName: optional(text),
  recommendedPosition: optional(text),
});
export type RecommendedCourse = Static<typeof RecommendedCourse>;

export const OnboardingCoursesRequest = record({
  ...snakeIds,
  /** Counted from 1. */
  page_no: Type.Number(),
  search_criteria: nullable(Type.Partial(UserPreferences)),
});
export type OnboardingCoursesRequest = Static<typeof OnboardingCoursesRequest>;

export const OnboardingCoursesAnswer = record({
  courses: optional(list(RecommendedCourse)),
  totalNumberOfPages: Type.Number(),
  listId: text,
  listTypeId: text,
  /** How many courses this page has. */
  pageCourseCount: optional(Type.Number()),
});
export type OnboardingCoursesAnswer = Static<typeof OnboardingCoursesAnswer>;
