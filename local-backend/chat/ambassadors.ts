import type { AmbassadorInfoResponse, AmbassadorSummary } from '../../src/wire/chat';
import { type Institution, institutions } from '../courses/catalogue';

/** Name, home country, kind, course or role, first year, picture, and something about them. */
const PEOPLE = [
  [
    'Adaeze Obi',
    'NG',
    'Student',
    'MSc Data Science',
    '2025',
    'woman-dark',
    'I moved here with two suitcases and one friend. Ask me about both!',
  ],
  [
    'Rohan Mehta',
    'IN',
    'Student',
    'BSc Computer Science',
    '2024',
    'man-medium',
    'Between lectures you’ll find me on the football pitch or in the robotics lab.',
  ],
  [
    'Linh Tran',
    'VN',
    'Alumni',
    'MBA International Business',
    '2022',
    'woman-light',
    'I found my first job through the careers fair, and I’m happy to tell you how.',
  ],
  [
    'Samuel Mensah',
    'GH',
    'Student',
    'BEng Civil Engineering',
    '2025',
    'man-dark',
    'I can tell you what a student room costs, and which ones to avoid.',
  ],
  [
    'Fatima Al Harbi',
    'SA',
    'Student',
    'Master of Public Health',
    '2024',
    'woman-scarf',
    'Halal food, prayer rooms, quiet places to study: I know where they are.',
  ],
  [
    'Marco Rossi',
    'IT',
    'Staff',
    'International Office',
    '2019',
    'man-light',
    'I help new students with visas, banks and everything that has a form.',
  ],
] as const;

export interface Ambassador {
  id: string;
  institution: Institution;
  person: (typeof PEOPLE)[number];
}

/** Two for each institution but the last, which has none yet. */
export const ambassadors: Ambassador[] = institutions.slice(0, -1).flatMap((institution, place) =>
  [0, 1].map((nth) => ({
    id: `A${place * 2 + nth + 1}`,
    institution,
    person: PEOPLE[(place * 2 + nth) % PEOPLE.length] ?? PEOPLE[0],
  })),
);

export const pictureOf = ({ person }: Ambassador, origin: string): string =>
  `${origin}/assets/art/${person[5]}.svg`;

export function ambassadorSummary(ambassador: Ambassador, origin: string): AmbassadorSummary {
  const { id, institution, person } = ambassador;
  const [name, countryCode, profileType, designation, since] = person;
  return {
    id,
    name,
    avatar: pictureOf(ambassador, origin),
    countryCode,
    profileType,
    designation,
    universityName: institution.name,
    institutionId: institution.id,
    since,
    location: institution.city,
  };
}

export function ambassadorInfo(ambassador: Ambassador, origin: string): AmbassadorInfoResponse {
  const { universityName, location, ...summary } = ambassadorSummary(ambassador, origin);
  const home = new Intl.DisplayNames(['en'], { type: 'region' }).of(ambassador.person[1]) ?? '';
  return {
    name: summary.name,
    avatar: summary.avatar,
    countryCode: summary.countryCode,
    profileType: summary.profileType,
    designation: summary.designation,
    since: summary.since,
    onlineStatus: 'Active now',
    fromLocation: home,
    institutionName: universityName,
    workLocOrRole: location,
    childAge: '',
    bio: ambassador.person[6],
    interestAndHobbies: ['Cooking', 'Football', 'Travelling'],
  };
}
