/*
 * Tests the filters and sort orders of Search on a fresh student and the real catalogue, so the
 * expectations rely on the courses it holds.
 */
import type { ComponentKeyAttributes } from '../../src/wire/component-data';
import type { SearchCriteria } from '../../src/wire/search-criteria';
import { Students } from '../students';
import { Search } from './find';

function search(criteria: Partial<SearchCriteria>, keys: Partial<ComponentKeyAttributes> = {}) {
  const student = new Students().add({ email: 'student@example.com', password: 'Horizon-26' });
  const search_criteria = { subject_keyword: '', subjects: [], ...criteria };
  return new Search({ search_criteria, ...keys } as ComponentKeyAttributes, student);
}

it('applies every filter at once', () => {
  const courses = search({
    subjects: [{ subject_id: 'S1', subject_name: 'Computer Science' }],
    country: [{ country_id: 'GB' }],
    qualification: [{ study_level_id: '2', study_level_name: 'Postgraduate' }],
    scholarship: 'Y',
  }).courses();
  // Joining the four filtered values gives one string per course. The comparison fails if a course
  // slips past a filter, and also if nothing is found.
  const kinds = courses.map((one) =>
    [one.subject, one.institution.country, one.level, one.scholarship].join(),
  );
  expect(new Set(kinds)).toEqual(new Set(['Computer Science,GB,Postgraduate,true']));
});

it('sorts by fee in both directions', () => {
  const feesBy = (sort_option: string) =>
    search({}, { institution_id: 'I101', sort_option })
      .courses()
      .map(({ fee = 0 }) => fee);
  // The fees can be compared without conversion because they belong to one institution. A course
  // without a fee would count as 0 here but come last in the search, so the test needs a fee on
  // each course.
  const rising = feesBy('best_match').sort((a, b) => a - b);
  expect(feesBy('fees_low_to_high')).toEqual(rising);
  expect(feesBy('fees_high_to_low')).toEqual(rising.toReversed());
});

it('puts unranked institutions last', () => {
  // Only the two ends are checked, which needs at least one ranked and one unranked institution.
  const courses = search({}, { sort_option: 'rank_best_to_worst' }).courses();
  expect(courses[0]?.institution.ranking).toBeDefined();
  expect(courses.at(-1)?.institution.ranking).toBeUndefined();
});

it('finds nothing of any type for a word that does not occur', () => {
  const none = search({ subject_keyword: 'zzzz' });
  expect(
    [none.courses(), none.institutions(), none.scholarships(), none.articles(), none.subjectGuides()].flat(),
  ).toEqual([]);
});
