import type { PageLayout } from '@wire/component-data';
import type { UserPreferences } from '@wire/preferences';
import type { FunctionalUserAttributes } from '@wire/user-flags';
import type { CourseHandOver } from './course-hand-over';

/** What becomes of a stored value when the student signs out. "after sign-out": only once the user pool has let go. */
export type AtLogout = 'kept' | 'removed' | 'after sign-out';

/** Structured values of the key-value store; the type stands beside each key. */
export interface KeyValues {
  UserPreferences: UserPreferences;
  appOpenCount: number;
  app_version: number | string;
  app_version_name: string;
  countryCode: string;
  enquireInpayLoad: CourseHandOver;
  feedBackdate: string;
  isPICSNeeded: boolean;
  isSearchResults: unknown;
  issuedCountry: {
    issuedCountry: { issuedCountry_id: string; issuedCountry_name: string; onboardingResultFlag?: boolean }[];
  };
  loginMode: string;
  loginType: string;
  oipEnabledCountry: NonNullable<FunctionalUserAttributes['oipEnabledCountry']>;
  pageLayout: PageLayout;
  pausedQestions: unknown;
  /** The stored preferences are empty because they could not be read: read them again before saving any. */
  preferencesUnread: boolean;
  /** Says only that somebody has signed in on this phone. The session itself belongs to the identity client. */
  refreshToken: 'signed-in';
  review: boolean;
  routerCache: { url: string }[];
  SELCTED_LANGUAGE: string;
  server_unreachable: boolean;
  siteId: string;
  termsVersion: string;
  translationUpdatedVersion: number | string;
  updatedTranslations: Record<string, Record<string, string>>;
  visibleTabName: string;
  zipwayAttributes: Partial<FunctionalUserAttributes>;
}

export const keyValueKeys: Record<keyof KeyValues, AtLogout> = {
  UserPreferences: 'removed',
  appOpenCount: 'kept',
  app_version: 'kept',
  app_version_name: 'kept',
  countryCode: 'kept',
  enquireInpayLoad: 'removed',
  feedBackdate: 'kept',
  isPICSNeeded: 'kept',
  isSearchResults: 'after sign-out',
  issuedCountry: 'removed',
  loginMode: 'after sign-out',
  loginType: 'removed',
  oipEnabledCountry: 'kept',
  pageLayout: 'kept',
  pausedQestions: 'removed',
  preferencesUnread: 'removed',
  refreshToken: 'kept',
  review: 'kept',
  routerCache: 'removed',
  SELCTED_LANGUAGE: 'kept',
  server_unreachable: 'kept',
  siteId: 'kept',
  termsVersion: 'kept',
  translationUpdatedVersion: 'kept',
  updatedTranslations: 'kept',
  visibleTabName: 'kept',
  zipwayAttributes: 'kept',
};

/** Local storage: texts that outlive the run. An absent value is written as "undefined"; see `isBlankOrNull`. */
export const localKeys = {
  adjustURL: 'removed',
  appleStoreUrl: 'removed',
  articleTitle: 'kept',
  auto_bg_push: 'removed',
  cognito_uuid: 'removed',
  completionStatus: 'kept',
  contentTypeForAnalytics: 'removed',
  countryName: 'kept',
  courseData: 'removed',
  currentUrl: 'removed',
  deepLink: 'kept',
  deviceVersion: 'kept',
  displayUid: 'removed',
  docVersion: 'removed',
  documentsEdit: 'removed',
  DocDataFlag: 'kept',
  email_verification: 'removed',
  FCMTokenValue: 'kept',
  filterObj: 'after sign-out',
  /** "true" makes the rewards page ask for a phone number, "false" says that there is one. */
  flagUpdatePhNo: 'kept',
  focusIndic: 'kept',
  formInpayjson: 'removed',
  fromPageName: 'kept',
  hasOrlixAppLead: 'removed',
  inbox: 'kept',
  inboxCount: 'kept',
  isAdvertiserFlag: 'kept',
  isApplyPopup: 'removed',
  isDeepLink: 'kept',
  isDocumentUploadedAlready: 'kept',
  isLoggedIn: 'removed',
  isPassowrdLogin: 'removed',
  latestTcVersion: 'removed',
  latestVersion: 'kept',
  loggedInTime: 'kept',
  mobileID: 'kept',
  mobileNumberUpDateCount: 'removed',
  nearestUvoValues: 'removed',
  notification: 'removed',
  'notification-in-payload': 'kept',
  /** The latest push messages that were shown, newest first, as a list for the home page. */
  notificationEntries: 'removed',
  oipCountryEnabled: 'kept',
  oipQueryParams: 'removed',
  omniSearchFilter: 'removed',
  p2pBackBtn: 'kept',
  pageLayout: 'kept',
  passportFormData: 'removed',
  pg_backlog_live: 'removed',
  playStoreUrl: 'removed',
  preOipAvailability: 'removed',
  preOipCommencementDateDesc: 'removed',
  preOipCountryCode: 'removed',
  preOipCountryName: 'removed',
  preOipCourseStartDate: 'removed',
  prevsUrl: 'removed',
  profileImgUrl: 'removed',
  releaseNotes: 'kept',
  samEnabledCountry: 'kept',
  showP2pChatLeadPopup: 'removed',
  showP2pChatNoLeadFirstTime: 'removed',
  showUVORewards: 'kept',
  sizeForAnalytics: 'removed',
  skipUpdates: 'kept',
  socialShareOpen: 'removed',
  sortFilterData: 'after sign-out',
  student_uuid: 'removed',
  /** The lower-cased address to which the stored `student_uuid` belongs: ids of two students must never mix. */
  student_uuid_owner: 'removed',
  studyLevel: 'removed',
  tanvoWebsiteUrl: 'kept',
  timerValue: 'removed',
  typeOfVersioUpdate: 'kept',
  unsubscribeInd: 'removed',
  /** "true" while the student is on the way from the rewards page to the phone number and back. */
  updateClicked: 'kept',
  uploadDocumentDetails: 'removed',
  uploadSuccess: 'removed',
  UserFirstName: 'removed',
  UserLastName: 'removed',
  uvoUserFirstName: 'removed',
  uvoWebsiteUrl: 'kept',
} as const satisfies Record<string, AtLogout>;

/** Session storage: texts of this run of the app. */
export const sessionKeys = {
  // Course lists by their heading, "hide" once the student has closed the explanation.
  'Courses for you': 'kept',
  'Recently viewed': 'kept',
  correlation_id: 'kept',
  infoPopUpZipway: 'removed',
  isLoggedIn: 'removed',
  shortListPopupClicked: 'removed',
} as const satisfies Record<string, AtLogout>;
