import type { UserPreferences } from '@wire/preferences';

type Stored = UserPreferences | null | undefined;

export const noPreferences = (): UserPreferences => ({
  preferredCountryCode: [],
  subject: [],
  preferredStudyLevel: [],
  studyPlanDate: [],
});

export function studyLevelCode(preferences: Stored): 'UG' | 'PG' | '' {
  const level = preferences?.preferredStudyLevel?.[0]?.study_level_name ?? '';
  if (level.includes('Undergraduate')) return 'UG';
  return level.includes('Postgraduate') ? 'PG' : '';
}

/** The first intake year that the student plans for; the empty text when none is chosen. */
export const intakeYear = (preferences: Stored): string => preferences?.studyPlanDate?.[0]?.intake_year ?? '';

export function allDestinations(preferences: Stored): { country_id: string; country_name: string }[] {
  return (preferences?.preferredCountryCode ?? []).map(({ country_id, country_name }) => ({
    country_id,
    country_name,
  }));
}

/** "Y" or "N": an intake year is chosen; all four preferences are. */
export function checkPreferences(preferences: Stored): { intakeYear: 'Y' | 'N'; allPreferences: 'Y' | 'N' } {
  const { subject, preferredStudyLevel, preferredCountryCode, studyPlanDate } =
    preferences ?? noPreferences();
  const all = [subject, preferredStudyLevel, preferredCountryCode, studyPlanDate].every(
    (chosen) => chosen?.length,
  );
  return { intakeYear: studyPlanDate?.length ? 'Y' : 'N', allPreferences: all ? 'Y' : 'N' };
}
