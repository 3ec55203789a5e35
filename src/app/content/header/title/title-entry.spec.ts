/*
 * Checks the date text, the choice of the tag and what ends up in local storage. The storage tests
 * call `storePageFacts` with small hand-made entries and read the values back through the same
 * store.
 */
import { local } from '@app/core/base/storage/text-store';
import { offerTag, startDateText, storePageFacts } from './title-entry';

// The tests share one `localStorage`; a flag or fee left by one would change the next.
beforeEach(() => localStorage.clear());

it.each([
  ['01.09.2025', '1 September 2025'],
  ['31.1.2027', '31 January 2027'],
  ['September 2025', ''],
  [undefined, ''],
])('shows the start date %s as "%s"', (date, text) => expect(startDateText(date)).toBe(text));

// The third and fourth rows mark the edges: with 'Y' an unknown offer state gives no tag, and with
// 'N' the offer state is ignored.
it.each([
  ['Y', 'No', 'Tivrel'],
  ['Y', 'Yes', 'Offer received'],
  ['Y', undefined, null],
  ['N', 'Yes', 'Tivrel'],
  [null, 'No', null],
])('tags an offerable course, with in-app application %s and offer %s, as %s', (sam, offerReceived, tag) => {
  expect(offerTag({ isOipableFlag: true, oipCountryEnabled: 'Y', offerReceived }, sam)).toBe(tag);
});

// The query's 'Undergraduate' has to win over the title's 'UG', and a ranking of 0 has to be
// stored as empty.
it('stores the level and country of the query for a student who can apply in the app', () => {
  local.set('samEnabledCountry', 'Y');
  storePageFacts({ courseTitle: 'LLB Law', studyLevel: 'UG', theRanking: 0 }, 'I101', {
    params: { courseId: 'C1' },
    query: { studyLevel: 'Undergraduate', countryId: 'GB' },
  });
  expect(local.readJson('courseData')).toMatchObject({
    courseId: 'C1',
    courseTitle: 'LLB Law',
    institutionId: 'I101',
    rank: '',
    studyLevel: 'Undergraduate',
    countryId: 'GB',
    studyLevelId: '',
  });
});

// The second entry has a course title but no cost, which is the case that removes the stored fee.
it('never leaves the fee of the course before', () => {
  storePageFacts({ courseTitle: 'LLB Law', currency: 'GBP', cost: '19,000' }, 'I101', {
    params: {},
    query: {},
  });
  expect(local.get('courseFee')).toBe('GBP 19,000');
  storePageFacts({ courseTitle: 'BSc Nursing' }, 'I101', { params: {}, query: {} });
  expect(local.get('courseFee')).toBeNull();
});
