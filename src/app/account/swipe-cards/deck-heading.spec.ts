/*
 * Pairs deck states with the exact heading, or null, that the heading function must return for
 * them, one table row per case.
 */
import { deckHeading } from './deck-heading';

/**
 * With three arguments the deck still has cards; the fourth marks it as swiped empty.
 */
const page = (pageNumber: number, totalPages: number, count: number | undefined, isUsedUp = false) => ({
  pageNumber,
  totalPages,
  count,
  isUsedUp,
});

it.each([
  [page(1, 1, 4), null],
  [page(1, 1, 4, true), null],
  [page(1, 3, 10), 'Get started with the first 10 courses'],
  [page(1, 3, undefined), 'Get started with the first some of the courses'],
  [page(1, 3, 10, true), "Well done! We've got more courses lined up for you"],
  [page(2, 3, 7), 'Here are 7 more courses for you'],
  [page(3, 3, undefined), 'Here are some more courses for you'],
  [page(3, 3, 7, true), null],
  [page(1, 0, 0, true), null],
])('for %j is %j', (state, heading) => {
  expect(deckHeading(state)).toBe(heading);
});
