/**
 * Describes the backend's operations as data, from which `ApiEndpointService` takes both its URL
 * methods and their argument types. `as const` keeps the literal names that those types need, and
 * `satisfies` checks every row against the interface without widening it. In `query` the key is
 * the name that is sent and the value the member that is read: `generateOTP` sends `studentUuid`
 * from `student_uuid`. Builder names must be unique, or a later row replaces the earlier method,
 * but paths may repeat, as in `updateForgetMeTC` and `forgetMeVersionUpdateTermsPolicy`. Renaming
 * a builder renames the method for its callers.
 */
interface UriRow {
  /** The operation's name on `ApiEndpointService`. */
  builder: string;
  /** Relative to the API root. */
  path: string;
  /** Query fields, in order, each with the member of the argument that fills it; one without a value is left out. */
  query?: Record<string, string>;
  /** Query fields that every URL of this operation starts with. */
  always?: Record<string, string>;
  /** The argument is an id (or a list of ids) that ends the path. */
  takesId?: true;
}

/**
 * Every operation of the backend: one row, and `ApiEndpointService` has the URL builder of that name. The keys are
 * the backend's own and keep its misspellings.
 */
export const AwsUriTable = {
  loginUri: { builder: 'getLoginEndpoint', path: 'v4/mobile-app/user/login' },
  existingCustomerUri: { builder: 'getExistingCustomerEndpoint', path: 'v4/mobile-app/user/exists' },
  updatePasswordURI: { builder: 'updatePasswordEndpoint', path: 'v4/mobile-app/user/update-password' },
  getLocationURI: { builder: 'getUserLocation', path: 'v4/mobile-app/user/location' },
  appVersionURI: { builder: 'getAppVersionEndpoint', path: 'v4/mobile-app/latest-version' },
  labelPropertiesURI: {
    builder: 'getlabelPropertiesEndpoint',
    path: 'v4/mobile-app/property',
    query: { mobileID: 'mobileID', login: 'login' },
    always: { siteId: 'global', language: 'en' },
  },
  termsURI: { builder: 'termsUsageEndpoint', path: 'v4/mobile-app/contents/terms-of-use' },
  privacyPolicyURI: { builder: 'privacyPolicyEndpoint', path: 'v4/mobile-app/contents/privacy-policy' },
  picsPolicyURI: { builder: 'picsPolicyEndpoint', path: 'v4/mobile-app/contents/pics' },
  searchAutocompleteURI: { builder: 'searchAutocomplete', path: 'v4/mobile-app/search/auto-complete' },
  getEnquiryForm: { builder: 'getEnquiryForm', path: 'v4/mobile-app/enquiry/show-form' },
  submitEnquiryForm: { builder: 'submitEnquiryForm', path: 'v4/mobile-app/enquiry/submit-form' },
  studentBffLog: { builder: 'studentLogBffEndPoint', path: 'v4/mobile-app/students' },
  studentBFFUpdate: { builder: 'studentBffUpdateEndPoint', path: 'v4/mobile-app/update-students' },
  onBoardingQuestionsURI: {
    builder: 'getOnBoardingQuestionsEndpoint',
    path: 'v4/mobile-app/user/onboarding-questions',
    query: {
      student_uuid: 'studentuuid',
      country: 'country',
      website: 'website',
      score: 'score',
      email: 'email',
      device_uuid: 'deviceuuid',
      cognito_uuid: 'cognitouuid',
    },
  },
  onBoardingSearchResultsURI: {
    builder: 'getOnBoardingSearchResults',
    path: 'v4/mobile-app/search/onboarding-search-results',
  },
  updateUserProfile: {
    builder: 'upDateUserProfileEndPoint',
    path: 'v4/mobile-app/user/user-profile/update-detail',
  },
  profileOptionType: {
    builder: 'userProfileOptionsEndPoint',
    path: 'v4/mobile-app/user/user-profile/question-options',
  },
  pluginFailureURI: { builder: 'pluginFailure', path: 'v4/mobile-app/device/logs-from-device' },
  checkExistsBFFURI: { builder: 'checkExistsBFFEndPoint', path: 'v4/mobile-app/find-user-by-email-id' },
  dialCodeURI: { builder: 'dialCodeListEndpoint', path: 'v4/mobile-app/dial-code' },
  studentUuidURI: { builder: 'studentUdidEndpoint', path: 'v4/mobile-app/get-user-id-by-email' },
  beforeLoginUuidURI: {
    builder: 'beforeLoginUdidEndpoint',
    path: 'v4/mobile-app/get-user-id-only-by-email',
    query: { device_uuid: 'device_uuid', cognito_uuid: 'cognito_uuid', email: 'email' },
  },
  dynmicStylesURI: {
    builder: 'getStylesAPIEndPoint',
    path: 'v4/mobile-app/dynamic-css/style',
    query: { style_id: 'style_id' },
  },
  shortListURI: { builder: 'addRemoveShortListEndPoint', path: 'v4/mobile-app/user/shortlist' },
  privacyPolicyContentURI: {
    builder: 'privacyPolicyContentEndPoint',
    path: 'v4/mobile-app/contents/content-page',
  },
  getUserPreferencesURI: {
    builder: 'getUserPreferencesEndPoint',
    path: 'v4/mobile-app/user/preferences',
    query: {
      student_uuid: 'student_uuid',
      device_uuid: 'device_uuid',
      cognito_uuid: 'cognito_uuid',
      email: 'email',
    },
  },
  eventLog: { builder: 'eventLogEndPoint', path: 'v4/mobile-app/user/click-stream-event' },
  pageLayoutStructure: {
    builder: 'pageLayoutStructureEndpoint',
    path: 'v4/mobile-app/page-layout-structure',
    query: {
      email: 'email',
      cognito_uuid: 'cognito_uuid',
      device_uuid: 'device_uuid',
      student_uuid: 'student_uuid',
    },
  },
  getMicroComponentData: { builder: 'microComponentDataEndPoint', path: 'v4/mobile-app/get-component-data' },
  getOipForm: { builder: 'getOipForm', path: 'v4/mobile-app/qualification/oip-show-form' },
  getOipJson: {
    builder: 'getOipJson',
    path: 'v4/mobile-app/get-qualifications',
    query: {
      email: 'email',
      cognito_uuid: 'cognito_uuid',
      device_uuid: 'device_uuid',
      student_uuid: 'student_uuid',
      correlation_id: 'correlation_id',
    },
  },
  submitOipForm: { builder: 'submitOipForm', path: 'v4/mobile-app/qualification/oip-submit-form' },
  getBestMatchIdList: { builder: 'getBestMatchIDList', path: 'v4/mobile-app/get-best-match' },
  onboardingCourses: { builder: 'onboardingCoursesEndPoint', path: 'v4/mobile-app/onboarding/courses' },
  inboxDetail: { builder: 'inboxDetailEndPoint', path: 'v4/mobile-app/oip/inbox' },
  functionalUserAttributes: {
    builder: 'functionalUserAttributes',
    path: 'v4/mobile-app/user/functional-user-attributes',
  },
  updateXtrempushEmail: {
    builder: 'updateXtrempushEmailEndPoint',
    path: 'v4/mobile-app/user/import-xtremepush-profile',
  },
  kestrinZesoraTermsPolicy: {
    builder: 'kestrinZesoraPrivacyPolicyEndPoint',
    path: 'v4/mobile-app/contents/kestrin-zesora-terms-policy',
  },
  kestrinZesoraLatestTermsPolicy: {
    builder: 'kestrinZesoraLatestPolicyEndPoint',
    path: 'v4/mobile-app/contents/latest-kestrin-terms-policy-version',
  },
  kestrinZesoraVersionUpdateTermsPolicy: {
    builder: 'kestrinZesoraVersionPolicyEndPoint',
    path: 'v4/mobile-app/user/update-kestrin-terms-policy-version',
  },
  omniCourseSearchURI: { builder: 'omniSearchCourseEndPoint', path: 'v4/mobile-app/search/auto-complete' },
  omniRecentSearchUpdateURI: {
    builder: 'omniRecentSearchUpdateEndPoint',
    path: 'v4/mobile-app/user/update-recently-searched',
  },
  omniLatestSearchedURI: { builder: 'omniRecentSearchEndPoint', path: 'v4/mobile-app/search/search-home' },
  docUploadTermsVersion: {
    builder: 'latestdocumentUploadTermsVersionEndPoint',
    path: 'v4/mobile-app/user/latest-document-upload-terms-version',
  },
  docUploadPolicyVersion: {
    builder: 'latestdocumentUploadPolicyVersionEndPoint',
    path: 'v4/mobile-app/user/update-document-upload-policy-version',
  },
  docdocUploadTermsPolicy: {
    builder: 'latestdocumentUploadPolicyEndPoint',
    path: 'v4/mobile-app/contents/document-upload-terms-policy',
  },
  documnetUpload: { builder: 'documentUploadEndPoint', path: 'v4/mobile-app/document/document-upload' },
  documentFinalUpload: { builder: 'documentFinalUploadEndPoint', path: 'v4/mobile-app/document/file-upload' },
  dmsInboxDetail: {
    builder: 'dmsinboxDetailEndPoint',
    path: 'v4/mobile-app/document/inbox',
    query: {
      student_uuid: 'student_uuid',
      document_id: 'document_id',
      device_uuid: 'device_uuid',
      cognito_uuid: 'cognito_uuid',
      email: 'email',
    },
  },
  brovane: { builder: 'brovaneEndpoint', path: 'v4/mobile-app/user/brovane-notification' },
  updateForgetMeTC: {
    builder: 'forgetMeUpdateTCEndpoint',
    path: 'v4/mobile-app/user/update-terms-policy-version',
  },
  emailTriggerSuccessDeletion: { builder: 'forgetMeEmailTrigger', path: 'v4/mobile-app/user/email-trigger' },
  cpUuids: {
    builder: 'checkUserInCPEndPoint',
    path: 'v4/mobile-app/user/cp-uuids',
    query: {
      student_uuid: 'student_uuid',
      device_uuid: 'device_uuid',
      cognito_uuid: 'cognito_uuid',
      email: 'email',
    },
  },
  passportForm: {
    builder: 'updatePassportFormEndpoint',
    path: 'v4/mobile-app/user/update-user-confirmed-data',
  },
  aiDataExtract: {
    builder: 'getAiExtractDataEndPoint',
    path: 'v4/mobile-app/document/ai-extracted-data',
    query: {
      documentId: 'documentId',
      deviceUuid: 'deviceUuid',
      cognitoUuid: 'cognitoUuid',
      studentUuid: 'studentUuid',
      email: 'email',
    },
  },
  forgetMeTermsPolicy: {
    builder: 'forgetMeLatestPolicyEndPoint',
    path: 'v4/mobile-app/user/get-latest-terms-version',
    query: {
      student_uuid: 'student_uuid',
      device_uuid: 'device_uuid',
      cognito_uuid: 'cognito_uuid',
      email: 'email',
    },
  },
  forgetMeVersionUpdateTermsPolicy: {
    builder: 'forgetMeVersionPolicyEndPoint',
    path: 'v4/mobile-app/user/update-terms-policy-version',
  },
  generateOTP: {
    builder: 'generateOTPEndPoint',
    path: 'v4/mobile-app/user/forget-me/generate-otp',
    query: {
      studentUuid: 'student_uuid',
      firstName: 'firstName',
      deviceUuid: 'device_uuid',
      cognitoUuid: 'cognito_uuid',
      email: 'email',
    },
  },
  courseAvailabilitiesURI: {
    builder: 'courseAvailableEndPoint',
    path: 'v4/mobile-app/get-course-availabilities',
    query: {
      studentUuid: 'student_uuid',
      geoCountry: 'geoCountry',
      courseId: 'courseId',
      deviceUuid: 'device_uuid',
      cognitoUuid: 'cognito_uuid',
      email: 'email',
      correlationId: 'correlationId',
      isOipableFlag: 'isOipableFlag',
    },
  },
  getSamApplication: {
    builder: 'getSamApplicationEndPoint',
    path: 'v4/mobile-app/sams-application/sections',
  },
  nbaTracking: { builder: 'nbaTrackingEndPoint', path: 'v4/mobile-app/nba/update-activity' },
  nbaAlgorithm: { builder: 'nbaAlgorithmEndPoint', path: 'v4/mobile-app/nba/blue-box' },
  createSamApplication: {
    builder: 'createSamApplicationEndPoint',
    path: 'v4/mobile-app/sams-application/create-application',
  },
  submitSamApplication: {
    builder: 'submitSamApplicationEndPoint',
    path: 'v4/mobile-app/sams-application/submit-form',
  },
  fillInApplicationForm: {
    builder: 'createSamFillInApplicationFormEndPoint',
    path: 'v4/mobile-app/sams-application/fill-in-application-form',
    query: {
      studentUuid: 'student_uuid',
      deviceUuid: 'device_uuid',
      formLocator: 'formLocator',
      score: 'score',
      website: 'website',
    },
  },
  customerRegisterUri: { builder: 'customerRegisterEndpoint', path: 'v1/mobile-app/user/register' },
  resetPasswordRequestUri: {
    builder: 'resetPasswordRequestEndpoint',
    path: 'v1/mobile-app/user/reset-password',
  },
  validateOTPUri: { builder: 'validateOTPEndpoint', path: 'v1/mobile-app/user/otp' },
  socialURI: { builder: 'getSocialEndpoint', path: 'v1/mobile-app/user/social-login' },
  appInitialURI: { builder: 'appInitialTrackEndpoint', path: 'v1/mobile-app/installed' },
  mapUserLogURI: { builder: 'mapUserLogEndpoint', path: 'v1/mobile-app/map-user-against-installation' },
  articleDetailsURI: { builder: 'articleDetailsEndpoint', path: 'v2/mobile-app/contents/article-details' },
  profileGetURI: {
    builder: 'getprofileEndpoint',
    path: 'v1/mobile-app/user/get-update-profile',
    query: { mobileID: 'mobileID', login: 'login' },
  },
  profilePostURI: { builder: 'postProfileEndpoint', path: 'v1/mobile-app/user/post-update-profile' },
  getcategorieslist: {
    builder: 'getCategoriesList',
    path: 'v2/mobile-app/search/get-category-list',
    query: {
      email: 'email',
      cognito_uuid: 'cognito_uuid',
      device_uuid: 'device_uuid',
      student_uuid: 'student_uuid',
    },
  },
  courseSerachURI: { builder: 'courseSerach', path: 'v1/mobile-app/search/course-search' },
  courseDetailsURI: {
    builder: 'getCourseEndpoint',
    path: 'v1/mobile-app/search/course-detail',
    takesId: true,
  },
  institutionDetails: {
    builder: 'getInstitutionEndpoint',
    path: 'v1/mobile-app/search/institution-profile',
    takesId: true,
  },
  institutionProfileData: {
    builder: 'getInstitutionProfileDataEndpoint',
    path: 'v2/mobile-app/search/institution-profile',
    takesId: true,
  },
  courseProfileData: {
    builder: 'getCourseDataEndpoint',
    path: 'v2/mobile-app/search/course-detail',
    takesId: true,
  },
  userProfile: { builder: 'userProfileEndPoint', path: 'v2/mobile-app/user/user-profile' },
  discoverDetails: { builder: 'getDiscoverpageData', path: 'v2/mobile-app/home' },
  progressTrackerURI: { builder: 'progressTrackerEndPoint', path: 'v2/mobile-app/user/progress-tracker' },
  courseSearchURI: { builder: 'courseSearch', path: 'v2/mobile-app/search/course-search' },
  sendVerificationLink: {
    builder: 'sendVerificationLinkEndPoint',
    path: 'v4/mobile-app/user/send-verification-link',
  },
  courseFilter: { builder: 'courseFilterEndpoint', path: 'v4/mobile-app/course-filters' },
  p2pChat: { builder: 'p2pChatEndpoint', path: 'v4/mobile-app/peer-to-peer/chat' },
} as const satisfies Record<string, UriRow>;
