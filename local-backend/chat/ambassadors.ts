/*
 * Turns the sample people into ambassadors with an id and an institution, and shapes them for the
 * chat API. The list is built once at load, and its order decides who belongs where. The short
 * summary and the full profile both start from the same common fields, and the details that vary
 * come from the ambassador's index, so they stay the same between calls.
 */
import type { AmbassadorInfoResponse, AmbassadorSummary } from '../../src/wire/chat';
import { type Institution, institutions } from '../courses/catalogue';
import { BIOS, people, type Person } from './people';

const HOBBIES = ['Cooking', 'Football', 'Travelling', 'Photography', 'Hiking', 'Board games', 'Music'];
const LAST_ONLINE = ['Active now', 'Active now', 'Yesterday', '3 days ago'];

export interface Ambassador extends Person {
  id: string;
  institution: Institution;
  /** Varies the sample details. */
  index: number;
}

/** Two for each institution; the last one has none yet. */
export const ambassadors: Ambassador[] = people.flatMap((person, index) => {
  // Indexes 0 and 1 get the first institution, 2 and 3 the second; index 5 gives floor(2.5) = 2,
  // the third.
  const institution = institutions.slice(0, -1)[Math.floor(index / 2)];
  // People left over when the institutions run out are dropped. Ids count from 1, so index 0 is
  // A1.
  return institution ? [{ ...person, id: `A${index + 1}`, institution, index }] : [];
});

/** Relative, like the app's own pictures: the app and this backend share an origin. */
export const pictureOf = ({ art }: Ambassador): string => `assets/art/${art}.svg`;

function commonFields(ambassador: Ambassador) {
  const { name, countryCode, profileType, designation, index } = ambassador;
  // One to three years before the current year: index 4 gives 4 % 3 = 1, so two years back.
  const since = String(new Date().getFullYear() - 1 - (index % 3));
  return { name, avatar: pictureOf(ambassador), countryCode, profileType, designation, since };
}

export const ambassadorSummary = (ambassador: Ambassador): AmbassadorSummary => ({
  ...commonFields(ambassador),
  id: ambassador.id,
  universityName: ambassador.institution.name,
  institutionId: ambassador.institution.id,
  location: ambassador.institution.city,
});

export function ambassadorInfo(ambassador: Ambassador): AmbassadorInfoResponse {
  const { profileType, institution, countryCode, index } = ambassador;
  const bios = BIOS[profileType];
  // Types without an entry, such as Student and Parent, end up with an empty text below.
  const roles: Record<string, string> = {
    Employee: institution.city,
    Alumni: 'Alumni mentor',
    Staff: 'Student adviser',
  };
  // The remainders keep each lookup inside its list. The hobbies start at 4 at the latest, and 4
  // to 7 still gives three of the seven.
  return {
    ...commonFields(ambassador),
    onlineStatus: LAST_ONLINE[index % LAST_ONLINE.length] ?? '',
    fromLocation: new Intl.DisplayNames(['en'], { type: 'region' }).of(countryCode) ?? '',
    institutionName: institution.name,
    workLocOrRole: roles[profileType] ?? '',
    childAge: profileType === 'Parent' ? '19 years old' : '',
    bio: bios[index % bios.length] ?? '',
    interestAndHobbies: HOBBIES.slice(index % 5, (index % 5) + 3),
  };
}
