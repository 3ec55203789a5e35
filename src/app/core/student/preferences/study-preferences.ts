import { entryAt } from '@app/platform/secure-random';
import type { UserPreferences } from '@wire/preferences';

type Stored = UserPreferences | null | undefined;

export const noPreferences = (): UserPreferences => ({
  preferredCountryCode: [],
  subject: [],
  preferredStudyLevel: [],
  studyPlanDate: [],
});

/** All four lists: the backend can leave out those in which nothing is chosen. */
export const listsOf = (preferences: Stored): UserPreferences => ({
  preferredCountryCode: preferences?.preferredCountryCode || [],
  subject: preferences?.subject || [],
  preferredStudyLevel: preferences?.preferredStudyLevel || [],
  studyPlanDate: preferences?.studyPlanDate || [],
});

export function studyLevelCode(preferences: Stored): 'UG' | 'PG' | '' {
  const level = preferences?.preferredStudyLevel?.[0]?.study_level_name ?? '';
  if (level.includes('Undergraduate')) return 'UG';
  return level.includes('Postgraduate') ? 'PG' : '';
}

/** The first intake year that the student plans for; an empty string when none is chosen. */
export const intakeYear = (preferences: Stored): string => preferences?.studyPlanDate?.[0]?.intake_year ?? '';

export function allDestinations(preferences: Stored): { country_id: string; country_name: string }[] {
  return listsOf(preferences).preferredCountryCode.map(({ country_id, country_name }) => ({
    country_id,
    country_name,
  }));
}

/** One preferred country, picked at random, because a request can name only one; none if the list is empty. */
export function drawDestination(preferences: Stored, byte: number): UserPreferences['preferredCountryCode'] {
  const drawn = entryAt(listsOf(preferences).preferredCountryCode, byte);
  return drawn ? [drawn] : [];
}

/** The preferences that widgets show immediately. */
export interface PreferenceSummary {
  studyYear: string;
  destcode: { country_id: string; country_name: string }[];
  subject: { subject_id: string; subject_name: string }[];
}

export const preferenceSummary = (preferences: Stored): PreferenceSummary => ({
  studyYear: intakeYear(preferences),
  destcode: allDestinations(preferences),
  subject: listsOf(preferences).subject.map(({ subject_id, subject_name }) => ({ subject_id, subject_name })),
});

/** The preferences by name, as scholarship and search requests need them. */
export function userPreferenceBlock(
  preferences: Stored,
  countryCode: string,
): Record<'study_destination' | 'level_of_study' | 'subject' | 'geo_location' | 'intake', string[]> {
  const { preferredCountryCode, preferredStudyLevel, subject, studyPlanDate } = listsOf(preferences);
  return {
    study_destination: preferredCountryCode.map(({ country_name }) => country_name),
    level_of_study: preferredStudyLevel.map(({ study_level_name }) => study_level_name),
    subject: subject.map(({ subject_name }) => subject_name),
    geo_location: [countryCode],
    intake: studyPlanDate.map(({ intake_year }) => intake_year),
  };
}

/** "Y" or "N": an intake year is chosen; all four preferences are. */
export function checkPreferences(preferences: Stored): { intakeYear: 'Y' | 'N'; allPreferences: 'Y' | 'N' } {
  const lists = listsOf(preferences);
  const all = Object.values(lists).every((chosen) => chosen.length);
  return { intakeYear: lists.studyPlanDate.length ? 'Y' : 'N', allPreferences: all ? 'Y' : 'N' };
}
