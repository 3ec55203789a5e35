/*
 * Describes a student's study preferences as four lists whose entries pair an id with a name.
 * Profile cards and profile updates build on the same entry schemas, so a change here reaches
 * those messages too.
 */
import { list, optional, record, text, Type, type Static } from './record';

/** true on the primary entry of a list. The flag stays on an entry wherever it is copied. */
const onboardingResultFlag = optional(Type.Boolean());

/**
 * The shorthand makes the constant's name the field's name, so renaming onboardingResultFlag would
 * change all four kinds of entry.
 */
export const PreferredCountry = record({ country_id: text, country_name: text, onboardingResultFlag });
export type PreferredCountry = Static<typeof PreferredCountry>;

export const PreferredSubject = record({
  subject_id: text,
  subject_name: text,
  subject_display_name: optional(text),
  onboardingResultFlag,
});
export type PreferredSubject = Static<typeof PreferredSubject>;

export const PreferredStudyLevel = record({
  study_level_id: text,
  study_level_name: text,
  onboardingResultFlag,
});
export type PreferredStudyLevel = Static<typeof PreferredStudyLevel>;

export const PreferredIntakeYear = record({ intake_year_id: text, intake_year: text, onboardingResultFlag });
export type PreferredIntakeYear = Static<typeof PreferredIntakeYear>;

/** What the student wants to study, where and when. */
export const UserPreferences = record({
  preferredCountryCode: list(PreferredCountry),
  subject: list(PreferredSubject),
  preferredStudyLevel: list(PreferredStudyLevel),
  studyPlanDate: list(PreferredIntakeYear),
});
export type UserPreferences = Static<typeof UserPreferences>;

/**
 * The preferences may be missing as a whole, but when present they need all four lists, with an
 * empty one where nothing is chosen.
 */
export const UserPreferencesAnswer = record({
  message: text,
  user_preferences: optional(UserPreferences),
});
export type UserPreferencesAnswer = Static<typeof UserPreferencesAnswer>;
