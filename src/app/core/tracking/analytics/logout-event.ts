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
