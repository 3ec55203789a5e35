import type { MatchedCourse, MatchedCourses } from '@wire/quick-match';
import { expect, it } from 'vitest';
import { actionOf, afterAnswer, type MatchState, startState } from './match-state';

/** Each letter is a course. */
const answer = (ids: string, isPaginationNeeded: 'Yes' | 'No' = 'No'): MatchedCourses => ({
  isPaginationNeeded,
  nextPageNo: 2,
  nextRecordsPerPage: 10,
  courses: [...ids].map((uvoCourseId) => ({ uvoCourseId }) as MatchedCourse),
});
const shown = ({ courses, isMatching }: MatchState) =>
  isMatching ? 'loader' : courses.map(({ uvoCourseId }) => uvoCourseId).join('');

it.each([
  [
    'changes only with the number of courses, and at the end',
    4,
    ['ab', 'cd', 'efg', 'hij'],
    ['ab', 'ab', 'efg', 'hij'],
  ],
  ['shows the loader until the last poll has found nothing', 3, ['', '', ''], ['loader', 'loader', '']],
  ['shows the loader again when the courses go', 3, ['a', '', 'b'], ['a', 'loader', 'b']],
  ['stays on the loader without a budget', NaN, ['ab'], ['loader']],
])('%s', (_, budget, answers, expected) => {
  let state = startState('5');
  const seen = answers.map((ids) => {
    expect(state.next).toBe('poll');
    state = afterAnswer(state, answer(ids), 'initial', budget);
    return shown(state);
  });
  expect(seen).toEqual(expected);
  expect(state.next).toBe('none');
});

it('replaces polled courses by the first page, and appends further pages', () => {
  const polled = afterAnswer(startState('5'), answer('ab'), 'initial', 9);
  const paged = afterAnswer(polled, answer('abc', 'Yes'), 'initial', 9);
  expect([shown(paged), paged.next, paged.pageNumber, paged.recordsPerPage]).toEqual([
    'abc',
    'seeMore',
    '2',
    '10',
  ]);
  const last = afterAnswer(paged, answer('d'), 'seeMore', 9);
  expect([shown(last), last.next]).toEqual(['abcd', 'none']);
});

it.each([
  ['IN_PROGRESS', 'Yes', 'viewOffer'],
  ['IN_PROGRESS', 'No', null],
  ['PENDING_DECISION', 'No', 'pendingDecision'],
  ['PENDING_DECISION', 'Yes', null],
  ['DECISION_MADE', 'No', 'getOffer'],
  ['NO_OIP_AVAILABLE', 'No', 'getOffer'],
  ['NO_OIP_AVAILABLE', undefined, null],
])('gives a course that is %s and applied for: %s the button %s', (oipStatus, isAlreadyApplied, action) =>
  expect(actionOf({ oipStatus, isAlreadyApplied } as MatchedCourse)).toBe(action),
);
