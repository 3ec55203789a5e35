import { CourseSummary } from './courses';
import { list, oneOf, optional, record, text, Type, type Static } from './record';

const yesOrNo = oneOf('Yes', 'No');

export const QuickMatchHeader = record({ heroImage: optional(text) });
export type QuickMatchHeader = Static<typeof QuickMatchHeader>;

export const MatchedCourse = record({
  ...CourseSummary.properties,
  intakeDetails: optional(text),
  isApplicationFeeWaivedForOip: optional(yesOrNo),
  isAlreadyApplied: optional(yesOrNo),
  /** Opaque to the app: the detailed form sends it back. */
  opportunityDetails: optional(Type.Unknown()),
});
export type MatchedCourse = Static<typeof MatchedCourse>;

/** "No" while the backend is still matching, and on the last page. */
export const MatchedCourses = record({
  isPaginationNeeded: yesOrNo,
  nextPageNo: optional(Type.Number()),
  nextRecordsPerPage: optional(Type.Number()),
  courses: list(MatchedCourse),
});
export type MatchedCourses = Static<typeof MatchedCourses>;

declare module './widget-answers' {
  interface WidgetAnswers {
    'quick-match/title': QuickMatchHeader;
    'matched-courses': MatchedCourses;
  }
}
