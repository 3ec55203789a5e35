import { countrySearch, dateBounds, expiresSoon, formValues } from './passport-rules';

const countries = [
  'Finland',
  'Argentina',
  'Indonesia',
  'British Indian Ocean Territory',
  'India',
  'Peru',
].map((country) => ({ country, country_code: country.slice(0, 4) }));

it('lists names that start with the text, then names with such a word, then the rest, each in order', () => {
  expect(countrySearch(countries, 'IN')).toEqual([
    'India',
    'Indonesia',
    'British Indian Ocean Territory',
    'Argentina',
    'Finland',
  ]);
});

it.each([
  ['2026-02-28', false],
  ['2026-04-15', true],
  ['2026-05-30', false],
  ['', false],
])('on 1 March, warns of the expiry date "%s": %s', (expiry, warns) => {
  expect(expiresSoon(expiry, Date.parse('2026-03-01T10:00:00Z'))).toBe(warns);
});

it.each([
  ['dateOfBirth', '2031-01-01', '1926-03-01', '2026-03-01'],
  ['dateOfExpiry', '2031-01-01', '2026-03-01', '2099-10-31'],
  ['dateOfExpiry', '2020-01-01', '2020-01-01', '2099-10-31'],
  ['dateOfExpiry', '', '2026-03-01', '2099-10-31'],
] as const)('bounds %s after the extracted expiry "%s"', (field, extracted, min, max) => {
  expect(dateBounds(field, '2026-03-01', extracted)).toEqual({ min, max });
});

it('leaves a field empty when its extracted value is unusable', () => {
  const passport = {
    last_name: { value: 'null' },
    first_name: null,
    date_of_birth: { value: '1999-03-07T23:30:00-08:00' },
    date_expiry: { value: 'unreadable' },
    country_code: { value: 'XX' },
  };
  expect(Object.values(formValues(passport, countries)).filter(Boolean)).toEqual(['1999-03-07']);
});
