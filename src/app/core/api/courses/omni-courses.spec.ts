/*
 * Checks how a code and a list type select one search field; an institution search without a code
 * leaves all three empty, dropping the description.
 */
import { searchedBy } from './omni-courses';

const none = { institutionList: [], subjectId: [], subjectKeyword: '' };

it.each([
  ['allData', 'courses', { ...none, subjectKeyword: 'Law' }],
  ['S7', 'courses', { ...none, subjectId: ['S7'] }],
  ['I3', 'institutionCourses', { ...none, institutionList: ['I3'] }],
  ['allData', 'institutionCourses', none],
])('looks for code %s of %s by %j', (code, typeOfList, expected) => {
  expect(searchedBy({ code, description: 'Law', typeOfList })).toEqual(expected);
});
