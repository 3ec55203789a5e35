import { withUpdate } from './article-search-request';

const canada = { destination_country_id: 'CA', destination_country: 'Canada' };
const filters = { topics: ['Money'], countries: [canada] };

it.each([
  [{ keywordListFilters: [{ name: 'Visas' }] }, { topics: ['Visas'], countries: [canada] }],
  [{ keywordListFilters: [] }, { topics: [], countries: [canada] }],
  [{ studyCountriesFilters: [] }, { topics: ['Money'], countries: [] }],
  [{ noData: true }, null],
  [{}, null],
])('turns the choice %j into the filters %j', (update, expected) => {
  expect(withUpdate(filters, update)).toEqual(expected);
});
