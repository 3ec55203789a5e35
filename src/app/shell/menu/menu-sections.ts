import type { ComponentData } from '@app/core/api/component-data/component-data';
import {
  airplaneOutline,
  businessOutline,
  calendarOutline,
  folderOutline,
  giftOutline,
  globeOutline,
  heartOutline,
  optionsOutline,
  peopleOutline,
  personAddOutline,
  phonePortraitOutline,
  schoolOutline,
  shareSocialOutline,
  starOutline,
  timeOutline,
  trophyOutline,
} from 'ionicons/icons';

interface MenuEntry {
  name: string;
  /** An entry that the app does not know has none. */
  icon?: string;
}

export interface MenuSections {
  tiles: MenuEntry[];
  lists: MenuEntry[][];
}

const ICONS: Record<string, string> = {
  Shortlist: heartOutline,
  History: timeOutline,
  'Study profile': optionsOutline,
  Documents: folderOutline,
  Courses: schoolOutline,
  Institutions: businessOutline,
  Scholarships: trophyOutline,
  Events: calendarOutline,
  'Exclusive Uvo offers': giftOutline,
  'On arrival support': airplaneOutline,
  'Speak to a counsellor': peopleOutline,
  'Share your shortlists': shareSocialOutline,
  'Tanvo by Uvo app': phonePortraitOutline,
  'Uvo website': globeOutline,
  Review: starOutline,
  'Refer a friend': personAddOutline,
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
