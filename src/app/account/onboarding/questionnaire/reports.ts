/*
 * Turns the state of the questionnaire into analytics data: a screen name per slide kind, an event
 * for the answered slide, and a summary of each preference. Nothing is sent or remembered here;
 * the page passes the results to the analytics service and decides which summaries have changed.
 * answerReport() works on the slide in view, so it must be called before the questionnaire moves
 * on.
 */
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { StudyInterestClickStreamEvent } from '@wire/click-stream';
import type { UserPreferences } from '@wire/preferences';
import { shownName, type Slide } from './questions';
import type { Questionnaire } from './questionnaire';

const { event_name, category, label, screen, uxCamScreen } = AnalyticsConstants;

/** The screen name of each slide in session analytics. The country slide has none. */
export const slideScreens: Partial<Record<Slide['kind'], string>> = {
  list: uxCamScreen.onBoardCountry,
  subjects: uxCamScreen.onBoardSubject,
  study: uxCamScreen.onBoardLevel,
};

/**
 * The same names go out in two forms: "Law" and "Art" become "Law | Art" as the Action and
 * "Law,Art" in the click stream, under the given field.
 */
const interest = (event: string, names: string[], field: keyof StudyInterestClickStreamEvent): Tracked => ({
  firebase: [
    event,
    {
      Category: category.onBoard,
      Label: label.getStarted,
      Action: names.join(' | '),
      pageName: screen.Onboard,
    },
  ],
  clickStream: [
    { [field]: names.join(',') },
    screen.onBoarding,
    ClickStreamEventTypes.OnboardingQuestionsResponses_Submitted,
  ],
});

/** The analytics event for the slide that was just answered. */
export function answerReport(questionnaire: Questionnaire): Tracked {
  const slide = questionnaire.slide();
  const names = slide?.questions.flatMap((question) => questionnaire.options(question).map(shownName)) ?? [];
  const { studyPlanDate, preferredStudyLevel } = questionnaire.preferences();
  // The country event belongs to a list slide in first place; one further on falls through to the
  // empty report.
  if (slide?.kind === 'list' && questionnaire.current() === 0)
    return interest(event_name.countryInterest, names, 'interestedCountry');
  if (slide?.kind === 'subjects') return interest(event_name.subjectInterest, names, 'interestedSubjectArea');
  // If the country slide is still to come, as for "Postgraduate", neither this slide nor that one
  // yields an event.
  if (slide?.kind === 'study' && questionnaire.isLast()) {
    // Level first, then year: "Foundation" and "2027" give "Foundation_2027".
    const text = `${preferredStudyLevel?.[0]?.study_level_name}_${studyPlanDate?.[0]?.intake_year}`;
    return interest(event_name.studylevelIntake, [text], 'interestedStudyLevel');
  }
  return {};
}

/** The preferences for session analytics, as [user property, event parameter, value]. */
export const preferenceSummaries = ({
  preferredCountryCode,
  subject,
  preferredStudyLevel,
  studyPlanDate,
}: Partial<UserPreferences>): [property: string, parameter: string, value: string][] => [
  ['onboarding_preferred_country', 'preferred_country', preferredCountryCode?.[0]?.country_name ?? ''],
  [
    'onboarding_preferred_subjects',
    'preferred_subjects',
    subject?.map(({ subject_name }) => subject_name).join(', ') ?? '',
  ],
  [
    'onboarding_preferred_studyLevel',
    'preferred_studyLevel',
    preferredStudyLevel?.[0]?.study_level_name ?? '',
  ],
  ['onboarding_preferred_year', 'preferred_intake_year', studyPlanDate?.[0]?.intake_year ?? ''],
];
