/*
 * Checks the conversions between the options response, the modal's state and the selection, mostly
 * as a round trip from selection to state and back.
 */
import type { CourseFilterSelection } from '@wire/course-filters';
import { displayAnswersFraming, payloadFraming, sectionsOf } from './filter-sections';

/**
 * Mixes real option lists with a number and with lists that must not become sections; the empty
 * "Study mode" still counts as one.
 */
const ANSWER = {
  status: 200,
  result: [{}],
  returnPayloadValues: [],
  States: [{ statesName: 'Wales' }],
  'Study destination': [{ Country: 'Ireland', countryId: '17', countryCode: 'IE' }],
  'Study mode': [],
};

it('makes sections only of option lists, with country ids for the omni search', () => {
  expect(sectionsOf(ANSWER, false).map(({ name }) => name)).toEqual(['Study destination', 'Study mode']);
  expect([false, true].map((ids) => sectionsOf(ANSWER, ids)[0]?.options[0]?.value)).toEqual([
    'Ireland',
    '17',
  ]);
});

// Only the combined section can show Tivrel, so the plain "Amenities" row loses it on the way
// back.
it.each<[string, CourseFilterSelection]>([
  ['Tivrel & amenities', { subjectArea: ['Law'], tivrel: 'Y', internship: 'Y' }],
  ['Amenities', { subjectArea: ['Law'], internship: 'Y' }],
])('reads a selection back into a modal with the section "%s"', (section, expected) => {
  const chosen = displayAnswersFraming({ subjectArea: ['Law'], tivrel: 'Y', internship: 'Y' }, [section]);
  expect(payloadFraming(chosen, [])).toEqual(expected);
});

// In the last row the empty list counts as a choice of no institution, so the stand-by id is not
// used.
it.each([
  [{}, 'I101', { institutionList: 'I101' }],
  [{}, '', {}],
  [{ Institution: [] }, 'I101', {}],
])('frames %j with the stand-by institution "%s" as %j', (chosen, institutionId, expected) => {
  expect(payloadFraming(chosen, [], institutionId)).toEqual(expected);
});
