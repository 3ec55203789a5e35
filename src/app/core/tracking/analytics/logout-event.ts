import type { UsageParameters } from '@app/platform/usage-analytics';
import { AnalyticsConstants } from './analytics-constants';

const { event_name, category, label } = AnalyticsConstants;
const EVENTS: Record<string, string> = {
  google: event_name.googleLogout,
  facebook: event_name.facebookLogout,
  apple: event_name.appleLogout,
};

/** The sign-out event, by the student's sign-in method. */
export const logoutEvent = (loginMode: string): [event: string, parameters: UsageParameters] => [
  EVENTS[loginMode] ?? event_name.emailLogout,
  { Category: category.profile, Label: label.logout },
];

/** UXCam attaches these to every later recording on the phone. It can't remove one, so a sign-out empties them. */
export const UXCAM_USER_PROPERTIES = [
  'student_uuid',
  'Sign Up',
  'onboarding_preferred_country',
  'onboarding_preferred_subjects',
  'onboarding_preferred_studyLevel',
  'onboarding_preferred_year',
];
