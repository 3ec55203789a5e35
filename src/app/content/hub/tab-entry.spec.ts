/*
 * Checks which components of a module become tabs, in what order and under which label.
 */
import { tabsOf } from './tab-entry';

it('makes a tab of each component with content, in layout order', () => {
  // An empty display name makes the tab fall back to the title of its content.
  const names = {
    costs: 'Costs',
    dates: 'Dates',
    empty: 'Empty',
    missing: 'Missing',
    facilities: '',
    overview: '',
  };
  const module = {
    moduleName: 'hub',
    moduleData: Object.entries(names).map(([name, shown]) => ({
      'component-name': name,
      'display-name': shown,
    })),
    moduleType: 'course',
    code: 'C1001',
    pageName: 'course-detail',
  };
  // Listed in the opposite order to the layout, so that the order of the result can't come from
  // the answer. `dates` has a title but no data and gets no tab; `overview` counts through its one
  // key.
  const hub = {
    overview: { description: '' },
    facilities: { title: 'On campus' },
    empty: {},
    dates: { title: 'Dates', data: [] },
    costs: { title: 'Fees', data: [{}] },
  };

  const tabs = tabsOf(module, { result: { hub }, uvoProviderId: 'I101' });

  expect(tabs.map((tab) => tab.tabDisplayName)).toEqual(['Costs', 'On campus', '']);
  expect(tabs[0]).toMatchObject({ uvoProviderId: 'I101', moduleData: [module.moduleData[0]] });
  expect(tabsOf(module, {})).toEqual([]);
});
