import { heartOutline, starOutline } from 'ionicons/icons';
import { menuRow } from './menu-rows';
import { menuSections } from './menu-sections';

it.each([
  ['Exclusive Uvo offers', 'Uvo offers'],
  ['Share your shortlists', 'Share your shortlists'],
  ['Shortlist', 'Shortlist'],
  ['Study profile', 'Study'],
  ['log out', 'log out'],
  ['Find Uvo office', undefined],
])('the entry "%s" belongs to the row "%s"', (name, row) => {
  expect(menuRow(name)?.contains).toBe(row);
});

it('shows the modules that it knows, without the entries that have no page', () => {
  const module = (moduleName: string, ...names: string[]) => ({
    moduleName,
    moduleData: names.map((name) => ({ 'component-name': name, 'display-name': name })),
  });
  const sections = menuSections([
    module('app-module-reference', 'Help', 'Review'),
    module('app-module-features', 'Old'),
    module('app-module-features', 'Shortlist', 'Track Progress', 'New one'),
    module('app-module-unknown', 'Courses'),
  ]);
  expect(sections).toEqual({
    tiles: [{ name: 'Shortlist', icon: heartOutline }, { name: 'New one' }],
    lists: [[{ name: 'Review', icon: starOutline }]],
  });
});
