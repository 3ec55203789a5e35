import type { MatchedCourse, MatchedCourses } from '@wire/quick-match';

export type RequestMode = 'initial' | 'seeMore';

export interface MatchState {
  /** Responses so far. */
  counter: number;
  courses: MatchedCourse[];
  /** The loader shows in place of the list. */
  isMatching: boolean;
  /** What follows: another poll, a page on request, or nothing. */
  next: 'poll' | 'seeMore' | 'none';
  pageNumber: string;
  recordsPerPage: string;
}

export const startState = (recordsPerPage: string): MatchState => ({
  counter: 0,
  courses: [],
  isMatching: true,
  next: 'poll',
  pageNumber: '1',
  recordsPerPage,
});

/** `budget` is the number of responses after which the backend's matching counts as finished. */
export function afterAnswer(
  state: MatchState,
  answer: MatchedCourses | undefined,
  mode: RequestMode,
  budget: number,
): MatchState {
  const ended: MatchState = { ...state, counter: state.counter + 1, next: 'none' };
  const received = answer?.courses ?? [];
  // Every poll asks for the first page again.
  const courses = mode === 'seeMore' ? [...state.courses, ...received] : received;
  const settled = { ...ended, courses, isMatching: false };

  if (answer?.isPaginationNeeded === 'Yes') {
    const pageNumber = String(answer.nextPageNo ?? Number(state.pageNumber) + 1);
    const recordsPerPage = String(answer.nextRecordsPerPage ?? state.recordsPerPage);
    return { ...settled, next: 'seeMore', pageNumber, recordsPerPage };
  }
  if (answer?.isPaginationNeeded !== 'No') return ended;
  if (mode === 'seeMore' || ended.counter === budget) return settled;
  if (!(ended.counter < budget)) return ended;
  // The cards keep still under the student's finger until there are more or fewer of them.
  const shown = received.length === state.courses.length ? state.courses : received;
  return { ...ended, courses: shown, isMatching: !shown.length, next: 'poll' };
}

export type CardAction = 'viewOffer' | 'pendingDecision' | 'getOffer';

export const hasOffer = ({ oipStatus }: MatchedCourse): boolean =>
  oipStatus === 'IN_PROGRESS' || oipStatus === 'PENDING_DECISION';

export const isEligible = ({ oipStatus }: MatchedCourse): boolean =>
  oipStatus === 'DECISION_MADE' || oipStatus === 'NO_OIP_AVAILABLE';

/** The button beside "View course", by the name of its label. */
export function actionOf(course: MatchedCourse): CardAction | null {
  const { oipStatus, isAlreadyApplied } = course;
  if (oipStatus === 'IN_PROGRESS') return isAlreadyApplied === 'Yes' ? 'viewOffer' : null;
  if (isAlreadyApplied !== 'No') return null;
  if (oipStatus === 'PENDING_DECISION') return 'pendingDecision';
  return isEligible(course) ? 'getOffer' : null;
}
