/*
 * Checks how the rows of earlier searches are built from the backend's answer, above all with
 * empty, missing and ambiguous entries.
 */
import { lastSearches, popularSearches } from './earlier-searches';

// The empty string stands beside undefined and null because the backend's value need not be an
// array.
it.each([undefined, null, '', []])('has no last searches when the backend sends %j', (search_result) => {
  expect(lastSearches({ search_result })).toEqual([]);
});

it('leaves out a last search without a title, and every entry after the first', () => {
  const first = {
    subject: { subjectId: '', subjectTitle: 'Law' },
    institution: { institutionId: 'I1', institutionTitle: '' },
  };
  // Has both id and title, so only its position keeps it out of the result.
  const second = { article: { articleId: 'G1', articleTitle: 'Visas' } };
  expect(lastSearches({ search_result: [first, second] })).toEqual([
    { kind: 'courses', id: '', title: 'Law' },
  ]);
});

it('takes the title and the kind of a popular search from the same member', () => {
  // The first item has two members, and institution is tried before subject. The empty item gives
  // no row at all.
  const popular_search = [{ subject: 'Law', institution: 'Northmere' }, {}, { scholarship: 'Merit Award' }];
  expect(popularSearches({ popular_search })).toMatchObject([
    { kind: 'institution', title: 'Northmere' },
    { kind: 'scholarship', title: 'Merit Award' },
  ]);
});
