import type { PageLayout } from '@wire/component-data';
import type { AnsweredQuestions } from '@wire/offers';
import type { UserPreferences } from '@wire/preferences';
import type { FunctionalUserAttributes } from '@wire/user-flags';
import type { CourseHandOver } from './course-hand-over';

/**
 * What becomes of a stored value at sign-out, and when another e-mail is entered on the welcome screen. Everything is
 * removed but the device's own: its id, location, layout, labels, versions and review counters. Whatever depends on who
 * is signed in, or on what they did, is 'removed'.
 */
export type AtLogout = 'removed' | 'device';

/** Where the profile's three questionnaires keep their lists of answered questions. */
export const PAUSE_KEYS = [
  'adcademicPausedQuestions',
  'englishtestPausedQuestions',
  'admissionPausedQuestions',
] as const;
/** The quick match's questionnaire keeps its list under the empty key. */
export type PauseKey = (typeof PAUSE_KEYS)[number] | '';

/** Structured values of the key-value store; each key has its type. */
export interface KeyValues extends Record<PauseKey, AnsweredQuestions> {
  UserPreferences: UserPreferences;
  appOpenCount: number;
  app_version: number | string;
  app_version_name: string;
  countryCode: string;
  enquireInpayLoad: CourseHandOver;
  feedBackdate: string;
  isPICSNeeded: boolean;
  isSearchResults: { subjectCode: string; subjectName: string };
  isSigningOut: true;
  issuedCountry: {
    issuedCountry: { issuedCountry_id: string; issuedCountry_name: string; onboardingResultFlag?: boolean }[];
  };
  loginMode: string;
  loginType: string;
  oipEnabledCountry: NonNullable<FunctionalUserAttributes['oipEnabledCountry']>;
  pageLayout: PageLayout;
  pausedQestions: unknown;
  /** The stored preferences are empty because they could not be read. The next reader loads them first. */
  preferencesUnread: boolean;
  /** Says only that somebody has signed in on this phone. The session itself belongs to the identity client. */
  refreshToken: 'signed-in';
  review: boolean;
  routerCache: { url: string }[];
  SELCTED_LANGUAGE: string;
  server_unreachable: boolean;
  siteId: string;
  /** The subject search that found nothing, for the message that says so. */
  subjectName: string;
  termsVersion: string;
  translationUpdatedVersion: number | string;
  /** Onboarding answers that the backend may not have yet, and the id of the student who gave them. */
  unsentOnboarding: {
    student: string;
    preferences: UserPreferences;
    country?: KeyValues['issuedCountry'];
    /** They have been sent before, so that the backend may hold newer answers. */
    wasSent: boolean;
  };
  updatedTranslations: Record<string, Record<string, string>>;
  visibleTabName: string;
  zipwayAttributes: Partial<FunctionalUserAttributes>;
}

export const keyValueKeys: Record<keyof KeyValues, AtLogout> = {
  '': 'removed',
  UserPreferences: 'removed',
  adcademicPausedQuestions: 'removed',
  admissionPausedQuestions: 'removed',
  englishtestPausedQuestions: 'removed',
  appOpenCount: 'device',
  app_version: 'device',
  app_version_name: 'device',
  countryCode: 'device',
  enquireInpayLoad: 'removed',
  feedBackdate: 'device',
  isPICSNeeded: 'device',
  isSearchResults: 'removed',
  isSigningOut: 'removed',
  issuedCountry: 'removed',
  loginMode: 'removed',
  loginType: 'removed',
  oipEnabledCountry: 'removed',
  pageLayout: 'device',
  pausedQestions: 'removed',
  preferencesUnread: 'removed',
  refreshToken: 'device',
  review: 'device',
  routerCache: 'removed',
  SELCTED_LANGUAGE: 'device',
  server_unreachable: 'device',
  siteId: 'device',
  subjectName: 'removed',
  termsVersion: 'device',
  translationUpdatedVersion: 'device',
  // Waits for the student's next sign-in. It names nobody, and is gone once the backend has it.
  unsentOnboarding: 'device',
  updatedTranslations: 'device',
  visibleTabName: 'removed',
  zipwayAttributes: 'removed',
};

/** Local storage: strings that survive a restart. An absent value is written as "undefined"; see `isBlankOrNull`. */
export const localKeys = {
  /** A link that waits for a sign-in. Each start of the app drops it. */
  adjustURL: 'device',
  appleStoreUrl: 'removed',
  articleTitle: 'removed',
  auto_bg_push: 'removed',
  CdUrlOipFailure: 'removed',
  cognito_uuid: 'removed',
  completionStatus: 'removed',
  /** "true" right after an upload: the document list then waits before it loads. */
  confirmPage: 'removed',
  contentTypeForAnalytics: 'removed',
  countryName: 'removed',
  courseData: 'removed',
  courseDetails: 'removed',
  courseFee: 'removed',
  currentUrl: 'device',
  customStudyplanDate: 'removed',
  deepLink: 'removed',
  degreeOrDesignatonName: 'removed',
  deviceVersion: 'device',
  displayUid: 'removed',
  docVersion: 'removed',
  DocDataFlag: 'removed',
  email_verification: 'removed',
  FCMTokenValue: 'device',
  filterData: 'removed',
  filterObj: 'removed',
  filterValueP2p: 'removed',
  /** "true" makes the rewards page ask for a phone number, "false" means that there is one. */
  flagUpdatePhNo: 'removed',
  focusIndic: 'removed',
  formInpayjson: 'removed',
  fromPageName: 'removed',
  hasOrlixAppLead: 'removed',
  inbox: 'removed',
  inboxCount: 'removed',
  intakeAvailabilityId: 'removed',
  isAdvertiserFlag: 'removed',
  isApplyPopup: 'removed',
  isDeepLink: 'device',
  isDocumentUploadedAlready: 'removed',
  /** Rewritten by the start of the app that ends a sign-out, like `currentUrl`. */
  isLoggedIn: 'device',
  isPassowrdLogin: 'removed',
  issuingCertificate: 'removed',
  latestTcVersion: 'removed',
  latestVersion: 'device',
  loggedInTime: 'removed',
  mobileID: 'device',
  mobileNumberUpDateCount: 'removed',
  nearestUvoValues: 'removed',
  notification: 'removed',
  'notification-in-payload': 'removed',
  /** The latest push messages that were shown, newest first, as a list for the home page. */
  notificationEntries: 'removed',
  oipCountryEnabled: 'removed',
  oipFailure: 'removed',
  oipQueryParams: 'removed',
  OipFailurePrevsUrl: 'removed',
  omniSearchFilter: 'removed',
  p2pBackBtn: 'removed',
  pageLayout: 'device',
  pageSkeleton: 'device',
  pg_backlog_live: 'removed',
  playStoreUrl: 'removed',
  preOipAvailability: 'removed',
  preOipCommencementDateDesc: 'removed',
  preOipCountryCode: 'removed',
  preOipCountryName: 'removed',
  preOipCourseStartDate: 'removed',
  prevsUrl: 'removed',
  profileImgUrl: 'removed',
  releaseNotes: 'device',
  samEnabledCountry: 'removed',
  sams_intake_payload: 'removed',
  schlorshipIdForEnq: 'removed',
  schlorshipUniversity: 'removed',
  selectedIntakeId: 'removed',
  showP2pChatLeadPopup: 'removed',
  showP2pChatNoLeadFirstTime: 'removed',
  showUVORewards: 'removed',
  sizeForAnalytics: 'removed',
  skipUpdates: 'device',
  socialShareOpen: 'removed',
  sortFilterData: 'removed',
  student_uuid: 'removed',
  /** The lower-cased e-mail that the stored `student_uuid` belongs to: ids of two students must never mix. */
  student_uuid_owner: 'removed',
  /**
   * The student's preferred level, which `StudentDetails` and the profile write, until a course page opens: its header
   * (`title-entry.ts`) stores the course's level here.
   */
  studyLevel: 'removed',
  studyLevelDescription: 'removed',
  tanvoWebsiteUrl: 'removed',
  timerValue: 'removed',
  typeOfVersioUpdate: 'device',
  /** JSON of the document list's entry for an uploaded passport whose details the student has not confirmed yet. */
  unconfirmedPassport: 'removed',
  /** "true" while `formInpayjson` holds an answer that the backend has not accepted yet. */
  unsavedAnswers: 'removed',
  unsubscribeInd: 'removed',
  /** "true" while the student goes from the rewards page to the phone number form and back. */
  updateClicked: 'removed',
  uploadDocumentDetails: 'removed',
  uploadSuccess: 'removed',
  UserFirstName: 'removed',
  UserLastName: 'removed',
  uvoUserFirstName: 'removed',
  uvoWebsiteUrl: 'removed',
  /** JSON of the matched course's `opportunityDetails`, for the detailed offer form. */
  zipwayOpportunityDetails: 'removed',
} as const satisfies Record<string, AtLogout>;

/** Session storage: strings of this run of the app. */
export const sessionKeys = {
  // Course lists by their heading, "hide" once the student has closed the explanation.
  'Courses for you': 'removed',
  'Recently viewed': 'removed',
  correlation_id: 'device',
  /** In epoch milliseconds. */
  firewallClosedAt: 'device',
  /** When the app last reloaded itself to fetch a script again, in epoch milliseconds. */
  reloadedAt: 'device',
  infoPopUpZipway: 'removed',
  isLoggedIn: 'removed',
  shortListPopupClicked: 'removed',
  // The progress tracker's prompts, "hide" once dismissed.
  rightCourseClick: 'removed',
  prepareApplicationClick: 'removed',
  trackApplicationClick: 'removed',
  decisionClick: 'removed',
  beforeStartClick: 'removed',
  whileStudyingClick: 'removed',
} as const satisfies Record<string, AtLogout>;
