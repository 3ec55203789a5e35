import { list, optional, record, text, type Static } from './record';

/** What the student wants to study, where and when. */
export const UserPreferences = record({
  preferredCountryCode: list(record({ country_id: text, country_name: text })),
  subject: list(record({ subject_id: text, subject_name: text })),
  preferredStudyLevel: list(record({ study_level_id: text, study_level_name: text })),
  studyPlanDate: list(record({ intake_year_id: text, intake_year: text })),
});
export type UserPreferences = Static<typeof UserPreferences>;

export const UserPreferencesAnswer = record({
  message: text,
  user_preferences: optional(UserPreferences),
});
export type UserPreferencesAnswer = Static<typeof UserPreferencesAnswer>;
