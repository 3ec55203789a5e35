import type { ComponentData } from '@app/core/api/component-data/component-data';

interface MenuEntry {
  name: string;
  /** Name of an icon; an entry that the app does not know has none. */
  icon?: string;
}

export interface MenuSections {
  tiles: MenuEntry[];
  lists: MenuEntry[][];
}

const ICONS: Record<string, string> = {
  Shortlist: 'heart-outline',
  History: 'time-outline',
  'Study profile': 'options-outline',
  Documents: 'folder-outline',
  Courses: 'school-outline',
  Institutions: 'business-outline',
  Articles: 'newspaper-outline',
  Videos: 'play-circle-outline',
  Scholarships: 'trophy-outline',
  Events: 'calendar-outline',
  'Exclusive Uvo offers': 'gift-outline',
  'On arrival support': 'airplane-outline',
  'Speak to a counsellor': 'people-outline',
  'Share your shortlists': 'share-social-outline',
  'Tanvo by Uvo app': 'phone-portrait-outline',
  'Uvo website': 'globe-outline',
  'Find Uvo office': 'location-outline',
  Review: 'star-outline',
  'Refer a friend': 'person-add-outline',
  Help: 'help-circle-outline',
};

/** The layout names them, but the menu has no page for them. */
const HIDDEN = ['Track Progress', 'Articles', 'Videos', 'Find Uvo office', 'Help'];

/** The menu from the page layout. If two entries define a module, the later one wins. */
export function menuSections(modules: Pick<ComponentData, 'moduleName' | 'moduleData'>[]): MenuSections {
  const entriesOf = (module: string): MenuEntry[] =>
    (modules.findLast(({ moduleName }) => moduleName === module)?.moduleData ?? [])
      .map((descriptor) => descriptor['display-name'] ?? '')
      .filter((name) => name && !HIDDEN.includes(name))
      .map((name) => ({ name, icon: ICONS[name] }));
  return {
    tiles: entriesOf('app-module-features'),
    lists: ['app-module-student-resources', 'app-module-for-you', 'app-module-reference']
      .map(entriesOf)
      .filter((entries) => entries.length > 0),
  };
}
