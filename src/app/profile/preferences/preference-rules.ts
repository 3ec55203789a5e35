import type { ClickStreamMessage } from '@wire/click-stream';
import type { UserPreferences } from '@wire/preferences';
import { type PreferenceChoice, type PreferenceKind, subjectLabel, SUBJECTS } from './preference-kinds';

/** A current choice that the option list lacks is offered too: otherwise any save would drop it unseen. */
export const withCurrent = (options: PreferenceChoice[], current: PreferenceChoice[]): PreferenceChoice[] => [
  ...options,
  ...current.filter(({ id }) => !options.some((option) => option.id === id)),
];

/** The subjects to offer after one was taken out of the chosen ones. A top-level subject ("L1") does not come back. */
export const afterRemoving = (offered: PreferenceChoice[], removed: PreferenceChoice): PreferenceChoice[] =>
  removed.id.includes('L1') ? offered : [...offered, removed];

export const studyLevelWarning = (level: string): string =>
  level === 'Undergraduate' || level === 'Postgraduate'
    ? 'If you update the preferred study level and then edit your education qualifications via Tivrel, your existing education details (if any) will be erased. Do you want to proceed?'
    : `If you update the preferred study level, then your existing education details (if any) filled via Tivrel will be erased. Also, please note that ${level} courses are not enabled for Tivrel yet. Do you want to proceed?`;

interface Country {
  code: string | null;
  name: string | null;
}

/** The `studyCountry` of a new qualification record, in the spelling that the backend has always got ("IN-india"). */
export function seedCountry(qualification: Country, device: Country): string {
  const { code, name } = qualification;
  if (code && name) return `${code}-${name.charAt(0).toLowerCase()}${name.slice(1)}`;
  if (!device.code) return '';
  return `${device.code.charAt(0).toUpperCase()}${device.code.slice(1)}-${device.name ?? ''}`;
}

export const interestRecord = (edited: PreferenceKind, sent: UserPreferences): ClickStreamMessage => ({
  interestedSubjectArea: sent.subject
    .map((subject) => (edited === SUBJECTS ? subject.subject_name : subjectLabel(subject)))
    .join(','),
  interestedIntakeYear: sent.studyPlanDate[0]?.intake_year ?? '',
  interestedStudyLevel: sent.preferredStudyLevel[0]?.study_level_name ?? '',
  interestedCountry: sent.preferredCountryCode.map(({ country_name }) => country_name).join(','),
});
