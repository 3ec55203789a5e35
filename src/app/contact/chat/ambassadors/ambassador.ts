import type { AmbassadorInfoResponse, AmbassadorSummary } from '@wire/chat';
import { briefcaseOutline, bulbOutline, locationOutline, personOutline, schoolOutline } from 'ionicons/icons';

/** The query of the profile page. */
export interface AmbassadorProfileQuery {
  ambassadorId?: string;
  ambassarType?: string;
  institutionId?: string;
  institutionName?: string;
  ambassadorName?: string;
}

export type AmbassadorRecord = AmbassadorSummary | AmbassadorProfileQuery;

/** Names an ambassador in reports and in the conversation's query, from a list entry or a profile query. */
export function ambassadorRef(record: AmbassadorRecord) {
  return 'id' in record
    ? { institutionName: record.universityName, ambassadorName: record.name, ambassadorId: String(record.id) }
    : {
        institutionName: record.institutionName,
        ambassadorName: record.ambassadorName,
        ambassadorId: record.ambassadorId ?? '',
      };
}

/** One line of a card: an icon and its text. */
interface Fact {
  icon?: string;
  text: string;
}

const PUPIL = 'School/College student';

const ICONS: Record<string, string> = {
  Student: schoolOutline,
  Alumni: schoolOutline,
  [PUPIL]: schoolOutline,
  Staff: briefcaseOutline,
  Employee: briefcaseOutline,
  Parent: personOutline,
};

const kindOf = (type: string): Fact => ({ icon: ICONS[type], text: type === PUPIL ? 'Student' : type });

/** What a card of the list shows, which depends on the profile type. */
export function cardLines({ profileType, designation, since, location }: AmbassadorSummary) {
  const kind = kindOf(profileType);
  const facts: Fact[] =
    profileType === 'Employee'
      ? [
          { ...kind, text: since ? `Employee since ${since}` : 'Employee' },
          { icon: locationOutline, text: location },
        ]
      : [kind];
  return {
    tag: [PUPIL, 'Parent'].includes(profileType) ? '' : designation,
    facts: facts.filter(({ text }) => text),
  };
}

/** What the profile page shows, which depends on the profile type. */
export function profileLines(info: AmbassadorInfoResponse) {
  const { profileType: type, onlineStatus, workLocOrRole } = info;
  const isAnyOf = (...types: string[]) => types.includes(type);
  const work: Fact = { icon: type === 'Employee' ? locationOutline : bulbOutline, text: workLocOrRole };
  return {
    title: isAnyOf('Student', PUPIL) ? 'Student profile' : 'Counsellor profile',
    lastOnline: onlineStatus === 'Active now' ? 'Today' : onlineStatus,
    kind: kindOf(type),
    since: isAnyOf('Staff', PUPIL, 'Parent') ? '' : info.since,
    work: workLocOrRole && !isAnyOf('Student', PUPIL, 'Parent') ? work : null,
    bioHeading: type === 'Parent' ? `Child at ${info.institutionName ?? ''}` : `${info.name ?? ''}’s bio`,
    childAge: type === 'Parent' ? info.childAge : '',
    hobbies: isAnyOf('Alumni', 'Parent') ? [] : (info.interestAndHobbies ?? []),
  };
}
