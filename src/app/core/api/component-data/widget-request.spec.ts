/*
 * Checks which fields of a widget's or a detail page's request get filled and which stay empty.
 * The helper builds a request from a default entry plus the differences a test names, so each test
 * shows only what matters to it.
 */
import type { UserPreferences } from '@wire/preferences';
import type { ComponentData } from './component-data';
import { detailRequest, widgetRequest } from './widget-request';

/**
 * The flag is extra: the destinations expected below hold only the country's id and name.
 */
const preferences = {
  preferredCountryCode: [{ country_id: 'GB', country_name: 'United Kingdom', onboardingResultFlag: true }],
} as unknown as UserPreferences;
const descriptor = (name: string, title = '') => ({ 'component-name': name, 'display-name': title });
const data = (differences: Partial<ComponentData>): ComponentData => ({
  moduleName: 'app-module-x',
  moduleData: [descriptor('first'), descriptor('fairs', 'Events')],
  moduleType: '',
  code: 'C1',
  pageName: 'home',
  ...differences,
});
/**
 * The page number and country are passed every time, so empty fields in a request show that they
 * were withheld.
 */
const ask = (differences: Partial<ComponentData>, recordsPerPage = '5') =>
  widgetRequest(data(differences), preferences, { pageNo: 2, recordsPerPage, countryName: 'Nigeria' });

it('pages only the guidance widget', () => {
  const guidance = { moduleData: [descriptor('nba-guidance-component')] };
  const paged = { page_no: 2, records_per_page: '5', country: 'Nigeria' };
  expect(ask(guidance).key_attributes).toMatchObject(paged);
  expect(ask({}).key_attributes).toMatchObject({ page_no: '', records_per_page: '', country: '' });
});

it('requests only the widget’s own component, or only the events', () => {
  const own = descriptor('own');
  // The entry's own component replaces both descriptors of the module's data.
  expect(ask({ componentName: own }).component_name).toEqual({ 'app-module-x': [own] });
  // Events are found by their display name, not by the component name "fairs".
  expect(ask({}, 'events').component_name).toEqual({ 'app-module-x': [descriptor('fairs', 'Events')] });
});

it('names the preferred countries when the host wants them', () => {
  expect(ask({}).key_attributes.destination).toEqual([]);
  // An empty array is truthy, so it is enough to ask for the destinations.
  expect(ask({ destcode: [] }).key_attributes.destination).toEqual([
    { country_id: 'GB', country_name: 'United Kingdom' },
  ]);
});

it('puts a detail page’s id into the field for its kind', () => {
  const asked = detailRequest(data({ pageName: 'institution-profile' }), { listId: '', listTypeId: '' }, '');
  expect(asked.key_attributes).toMatchObject({ institution_id: 'C1', course_id: '', article_id: '' });
});
