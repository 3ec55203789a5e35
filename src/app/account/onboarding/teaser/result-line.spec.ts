import { countryList, courseCount } from './result-line';

it.each([
  [0, [], '0 courses in '],
  [1, ['Canada'], '1 course in Canada'],
  [25, ['Australia', 'Canada'], '25 courses in Australia and Canada'],
  [2, ['Australia', 'Canada', 'Ireland'], '2 courses in Australia, Canada and Ireland'],
])('describes %i courses in %j', (count, countries, expected) => {
  expect(`${courseCount(count)} in ${countryList(countries)}`).toBe(expected);
});
