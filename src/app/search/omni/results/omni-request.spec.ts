/*
 * Checks the `key_attributes` that `omniRequest` builds from a route, the chosen filters and the
 * student's preferences. The table covers the three kinds of route and the effect of a chosen
 * type, comparing the named fields only. The last test compares the whole search criteria, so that
 * an extra filter would show.
 */
import type { OmniFilterState } from '@app/core/base/event-bus/event-values';
import { noPreferences } from '@app/core/student/preferences/study-preferences';
import { omniRequest, type OmniRoute } from './omni-request';

const LAW: OmniRoute = { code: 'allData', description: 'law', typeOfList: 'all results' };
const NORTHMERE: OmniRoute = { code: 'I101', description: 'Northmere', typeOfList: 'institutionCourses' };
const POSTGRADUATE = [{ study_level_id: '2', study_level_name: 'Postgraduate' }];
const NO_SUBJECT = [{ subject_id: '', subject_name: '' }];

const chosen = (listType: string, moreFilters = {}): OmniFilterState => ({
  noData: false,
  listType,
  sort: 'best_match',
  moreFilters,
});

function sent(route: OmniRoute, filters: OmniFilterState | null = null) {
  // Each case has a preferred level, so the empty `qualification` expected for a free text proves
  // that the level is left out unless the route has a `typeOfGraduation`.
  const preferences = { ...noPreferences(), preferredStudyLevel: POSTGRADUATE };
  return omniRequest([], route, filters, { preferences, countryCode: 'IN' }).key_attributes;
}

// `sent` runs while this table is being built. An exception in it therefore stops the whole file
// from being collected, not just one case.
it.each([
  [
    'a free text',
    sent(LAW),
    {
      sort_option: 'popularity_high_to_low',
      search_criteria: { subject_keyword: 'law', subjects: NO_SUBJECT, qualification: [] },
    },
  ],
  [
    'a subject',
    sent({ ...LAW, code: 'S5' }),
    {
      institution_id: '',
      search_criteria: { subject_keyword: '', subjects: [{ subject_id: 'S5', subject_name: 'law' }] },
    },
  ],
  [
    'an institution, whatever type is chosen',
    sent(NORTHMERE, chosen('guidance')),
    {
      institution_id: 'I101',
      institution_name: 'Northmere',
      search_criteria: { search_options: 'courses', subject_keyword: '', subjects: NO_SUBJECT },
    },
  ],
  [
    'the preferred level',
    sent({ ...NORTHMERE, typeOfGraduation: 'x' }),
    { search_criteria: { qualification: POSTGRADUATE } },
  ],
  ['sorted courses', sent(LAW, chosen('courses')), { sort_option: 'best_match' }],
  [
    'another type, unsorted',
    sent(LAW, chosen('guidance')),
    { sort_option: '', search_criteria: { search_options: 'guidance' } },
  ],
])('asks for %s', (_, attributes, expected) => {
  // Fields that are not named may have any value, but arrays must match in length, so an expected
  // [] does require an empty list.
  expect(attributes).toMatchObject(expected);
});

it('sends only the filters that the popup had', () => {
  const country = [{ country_id: 'CA', country_name: 'Canada' }];
  const more = { studyCountriesFilters: country, keywordListFilters: [{ name: 'Visas', isChecked: true }] };
  // `toEqual` ignores keys that are undefined, and that is what the filters missing from the popup
  // become. A list such as `internship: []` would fail here.
  expect(sent(LAW, chosen('guidance', more)).search_criteria).toEqual({
    subject_keyword: 'law',
    search_options: 'guidance',
    subjects: NO_SUBJECT,
    intake_year: [],
    country,
    topic: ['Visas'],
  });
});
