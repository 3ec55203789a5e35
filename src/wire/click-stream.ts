/*
 * Defines the analytics messages of the app, from single fields up to the envelope that is sent.
 * ClickStreamMessage lists the known fields once, and the event types further down each pick a
 * subset of it for one kind of interaction. Identity, user data, page data and the event stamp are
 * typed separately, since they don't depend on the kind of event. In the envelope the message sits
 * at event.Record.Data.eventMessage.uvoorlixmobileapp_json, while the ids stay at the top level. A
 * new field has to be added to ClickStreamMessage before an event type can pick it.
 */
import { Type, list, oneOf, optional, record, text, type Static } from './record';

/**
 * Shared by all the fields of the message. A list may hold strings only, so [1, 2] doesn't fit
 * although 1 does, and null isn't among the choices: leave a field out instead.
 */
const value = optional(Type.Union([text, Type.Number(), Type.Boolean(), list(text)]));

/**
 * The fields of a click-stream message. Fields that differ only in a letter's case or in the order of their words
 * (`articleID` and `articleId`, `videoPercentageViewed` and `videoViewedPercentage`) are different fields.
 */
export const ClickStreamMessage = record({
  eventType: value,
  eventTime: value,
  userloggedIn: value,
  userTrackingId: value,
  studentId: value,
  signupMethod: value,
  signupFailureReason: value,
  signedInMethod: value,
  signinFailureReason: value,
  siteName: value,
  siteLanguage: value,
  pageName: value,
  sectionName: value,
  institutionId: value,
  institutionName: value,
  isAdvertiser: value,
  courseId: value,
  courseAvailabilityID: value,
  courseAvailabilityIsOipable: value,
  courseTitle: value,
  courseQualification: value,
  courseStudyLevel: value,
  courseParentSubject: value,
  courseChildSubject: value,
  courseStudyMode: value,
  courseFees: value,
  searchKeyword: value,
  interestedSubjectArea: value,
  interestedIntakeYear: value,
  interestedStudyLevel: value,
  interestedCountry: value,
  courseApplicationId: value,
  courseApplicationCrmId: value,
  courseApplicationStage: value,
  courseApplicationCrmStatus: value,
  englishLanguageScore: value,
  oipMatchingTypePerformed: value,
  oipSummaryMatched: value,
  oipDetailedMatched: value,
  oipInitiationFailureReason: value,
  buttonClicked: value,
  uvoEventId: value,
  uvoEventTitle: value,
  uvoEventStartDate: value,
  uvoEventEndDate: value,
  uvoEventCity: value,
  uvoEventCountry: value,
  articleID: value,
  articleTitle: value,
  articleTopic: value,
  videoName: value,
  videoPercentageViewed: value,
  requestURL: value,
  refererURL: value,
  isMobileUser: value,
  userAgent: value,
  userIPAddress: value,
  mobileDeviceModel: value,
  mobileDeviceOS: value,
  CTATitle: value,
  applicationFeeWaived: value,
  functionalityName: value,
  actionType: value,
  scholarshipId: value,
  scholarshipTitle: value,
  typeOfNotification: value,
  inboxDeepLinkName: value,
  videoViewedPercentage: value,
  videoCategory: value,
  institutionCountryName: value,
  uvoInstitutionId: value,
  uvocInstitutionId: value,
  CREDestinations: value,
  articleId: value,
  campaignId: value,
  userId: value,
  courseAvailabilityId: value,
  uvoCourseId: value,
  uvoCourseName: value,
  sourcePageName: value,
  studyLevel: value,
  studyLevelId: value,
  eventMode: value,
  rating: value,
  ambassadorId: value,
  ambassadorName: value,
  subjectName: value,
  CRERegionCity: value,
  CREInternship: value,
  CREOnCampusAccomodation: value,
  CREScholarship: value,
  CREOIPEligibleCourseFlag: value,
  studyMode: value,
  studyModeId: value,
  childStudyLevelId: value,
  childStudyLevel: value,
  ambassadorType: value,
  docName: value,
  docType: value,
  docCategory: value,
  fileType: value,
  fileSize: value,
  careerParentCategoryMatchPercent: value,
  campusName: value,
  scholarshipID: value,
  campusAccommodationAvailable: value,
  internshipAvailable: value,
  scholarshipAvailable: value,
  totalCoursesCount: value,
  ranking: value,
  isTivrelAvailable: value,
});
/**
 * Since every field is optional, the type doesn't show when an event lacks a field it ought to
 * have; it guards only the names and the kinds of value.
 */
export type ClickStreamMessage = Static<typeof ClickStreamMessage>;

/** A pick in the omni search adds one field, whose name is the text that the student typed. */
const SearchPickMessage = Type.Unsafe<ClickStreamMessage>(
  Type.Object(
    { ...ClickStreamMessage.properties, eventType: Type.String({ pattern: '-Searched$' }) },
    { additionalProperties: text },
  ),
);

/** An unknown value about the student is sent as a single space, never as null. */
export const ClickStreamEnvelope = record({
  correlation_id: text,
  student_uuid: text,
  cognito_uuid: text,
  email: text,
  device_uuid: text,
  event: record({
    DeliveryStreamName: oneOf('analytics_clickstream_firehose_stream'),
    Record: record({
      Data: record({
        eventMessage: record({
          uvoorlixmobileapp_json: Type.Union([ClickStreamMessage, SearchPickMessage]),
          systemname: oneOf('UvoOrlixMobileApp'),
        }),
      }),
    }),
  }),
});
/**
 * The message may take either of two forms. In the search form eventType is required and must end
 * in '-Searched', so 'Omni-Searched' fits and 'Searched' doesn't, and the value of an additional
 * field must be a string. Type.Unsafe gives that form the static type ClickStreamMessage, so the
 * compiler doesn't know of the additional field.
 */
export type ClickStreamEnvelope = Static<typeof ClickStreamEnvelope>;

/**
 * Pick keeps the fields optional, and the bound on K turns a misspelled or renamed field into a
 * compile error in each event type that uses it.
 */
type Fields<K extends keyof ClickStreamMessage> = Pick<ClickStreamMessage, K>;

/** These four accompany every message; all their fields are always present. */
export type ClickStreamIdentity = Omit<ClickStreamEnvelope, 'event'>;
/**
 * Values are narrower here than in the message: isMobileUser and userloggedIn must be strings, so
 * true has to be turned into 'true' first. Record accepts any key, so a field renamed in
 * ClickStreamMessage must be renamed here by hand.
 */
export type ClickStreamUserData = Record<
  | 'userloggedIn'
  | 'userTrackingId'
  | 'studentId'
  | 'siteName'
  | 'userAgent'
  | 'mobileDeviceModel'
  | 'mobileDeviceOS'
  | 'siteLanguage'
  | 'isMobileUser'
  | 'userIPAddress',
  string
>;
/**
 * Many event types below have a pageName too. Where the two are merged by spreading, the later one
 * wins, even if its pageName is explicitly undefined.
 */
export type ClickStreamPageData = Record<'pageName' | 'requestURL' | 'refererURL', string>;
/**
 * Both are required strings here but optional in the event types that repeat them, so an event
 * alone doesn't guarantee a type or a time.
 */
export type ClickStreamEventStamp = Record<'eventType' | 'eventTime', string>;

/** The fields that screens supply for an event. */
export type SignUpClickStreamEvent = Fields<'signupMethod' | 'signupFailureReason'>;
/**
 * The names don't mirror those of the sign-up: it is signedInMethod beside signupMethod, but
 * signinFailureReason beside signupFailureReason.
 */
export type SignInClickStreamEvent = Fields<'signedInMethod' | 'signinFailureReason'>;
export type InstitutionClickStreamEvent = Fields<
  'institutionId' | 'institutionName' | 'isAdvertiser' | 'sectionName'
>;
/**
 * Uses courseId, courseTitle and courseAvailabilityID, whereas the later course events use
 * uvoCourseId, uvoCourseName and courseAvailabilityId. Copying an object from one kind to the
 * other would put the values under the wrong names.
 */
export type CourseClickStreamEvent = Fields<
  | 'courseId'
  | 'courseAvailabilityID'
  | 'courseTitle'
  | 'courseQualification'
  | 'courseStudyLevel'
  | 'courseParentSubject'
  | 'courseChildSubject'
  | 'courseStudyMode'
  | 'courseFees'
  | 'searchKeyword'
  | 'englishLanguageScore'
  | 'sectionName'
  | 'courseAvailabilityIsOipable'
  | 'CTATitle'
  | 'applicationFeeWaived'
  | 'functionalityName'
  | 'actionType'
>;
/**
 * Several interests fit into one field as a list of strings, for example two countries in
 * interestedCountry.
 */
export type StudyInterestClickStreamEvent = Fields<
  'interestedSubjectArea' | 'interestedIntakeYear' | 'interestedStudyLevel' | 'interestedCountry'
>;
export type ApplicationStatusClickStreamEvent = Fields<
  'courseApplicationId' | 'courseApplicationCrmId' | 'courseApplicationStage' | 'courseApplicationCrmStatus'
>;
/**
 * Takes articleID, while the subject article and video interaction events take articleId.
 */
export type ArticleClickStreamEvent = Fields<'articleID' | 'articleTitle' | 'articleTopic'>;
export type ScholarshipClickStreamEvent = Fields<'scholarshipId' | 'scholarshipTitle'>;
/**
 * Takes videoPercentageViewed; the video interaction event reports videoViewedPercentage instead.
 */
export type VideoClickStreamEvent = Fields<'videoName' | 'videoPercentageViewed'>;
export type NotificationClickStreamEvent = Fields<'typeOfNotification'>;
/**
 * The only event type with the oip fields and buttonClicked. It has no eventType or eventTime, so
 * these must come from ClickStreamEventStamp.
 */
export type OipMatchClickStreamEvent = Fields<
  | 'oipMatchingTypePerformed'
  | 'oipSummaryMatched'
  | 'oipDetailedMatched'
  | 'oipInitiationFailureReason'
  | 'buttonClicked'
>;
/**
 * uvoInstitutionId and uvocInstitutionId differ by one letter and are separate fields; this type
 * and the scholarship page event have both.
 */
export type VideoInteractionClickStreamEvent = Fields<
  | 'pageName'
  | 'sectionName'
  | 'functionalityName'
  | 'actionType'
  | 'eventTime'
  | 'eventType'
  | 'CTATitle'
  | 'videoViewedPercentage'
  | 'videoName'
  | 'videoCategory'
  | 'institutionCountryName'
  | 'uvoInstitutionId'
  | 'uvocInstitutionId'
  | 'CREDestinations'
  | 'articleId'
  | 'campaignId'
>;
/**
 * Has sourcePageName but no pageName, which is left to ClickStreamPageData. It is also the only
 * event type with userId, a different field from the studentId of the user data.
 */
export type CourseEligibilityClickStreamEvent = Fields<
  | 'userId'
  | 'functionalityName'
  | 'sectionName'
  | 'actionType'
  | 'eventTime'
  | 'eventType'
  | 'CTATitle'
  | 'courseAvailabilityId'
  | 'uvoCourseId'
  | 'uvoCourseName'
  | 'uvoInstitutionId'
  | 'institutionCountryName'
  | 'sourcePageName'
  | 'courseAvailabilityIsOipable'
  | 'studyLevel'
  | 'studyLevelId'
>;
/**
 * Has the usual interaction fields except CTATitle, so an object literal that sets one is
 * rejected.
 */
export type EventDetailClickStreamEvent = Fields<
  | 'eventTime'
  | 'eventType'
  | 'uvoEventId'
  | 'uvoEventTitle'
  | 'uvoEventStartDate'
  | 'uvoEventEndDate'
  | 'uvoEventCity'
  | 'uvoEventCountry'
  | 'eventMode'
  | 'pageName'
  | 'sectionName'
  | 'functionalityName'
  | 'actionType'
>;
/**
 * Equals the ambassador call-to-action event plus rating, uvoInstitutionId and
 * institutionCountryName. The rating may be a number or a string, as the type fixes no scale.
 */
export type AmbassadorRatingClickStreamEvent = Fields<
  | 'eventType'
  | 'actionType'
  | 'CTATitle'
  | 'functionalityName'
  | 'pageName'
  | 'sectionName'
  | 'eventTime'
  | 'uvoInstitutionId'
  | 'institutionCountryName'
  | 'institutionName'
  | 'rating'
  | 'studyLevel'
  | 'ambassadorId'
  | 'ambassadorName'
  | 'subjectName'
>;
/**
 * The names must match the message letter by letter: CREOnCampusAccomodation has a single m,
 * unlike campusAccommodationAvailable in the institution summary. A filter with several choices
 * can be given as a list of strings.
 */
export type CourseFilterClickStreamEvent = Fields<
  | 'pageName'
  | 'sectionName'
  | 'functionalityName'
  | 'actionType'
  | 'eventTime'
  | 'eventType'
  | 'CTATitle'
  | 'CRERegionCity'
  | 'CREDestinations'
  | 'CREInternship'
  | 'CREOnCampusAccomodation'
  | 'CREScholarship'
  | 'CREOIPEligibleCourseFlag'
  | 'studyMode'
  | 'studyModeId'
  | 'studyLevelId'
  | 'studyLevel'
  | 'childStudyLevelId'
  | 'childStudyLevel'
>;
/**
 * Differs from the course detail event in one field only: studyLevel here,
 * courseAvailabilityIsOipable there.
 */
export type CourseApplyClickStreamEvent = Fields<
  | 'pageName'
  | 'functionalityName'
  | 'sectionName'
  | 'actionType'
  | 'eventTime'
  | 'eventType'
  | 'CTATitle'
  | 'courseAvailabilityId'
  | 'uvoCourseId'
  | 'uvoCourseName'
  | 'uvoInstitutionId'
  | 'institutionCountryName'
  | 'sourcePageName'
  | 'studyLevel'
>;
export type CourseDetailClickStreamEvent = Fields<
  | 'pageName'
  | 'sectionName'
  | 'functionalityName'
  | 'actionType'
  | 'eventTime'
  | 'eventType'
  | 'sourcePageName'
  | 'courseAvailabilityIsOipable'
  | 'courseAvailabilityId'
  | 'uvoInstitutionId'
  | 'uvoCourseName'
  | 'institutionCountryName'
  | 'uvoCourseId'
  | 'CTATitle'
>;
/**
 * Combines the course from which the chat was opened with the ambassador, and is the only event
 * type with ambassadorType.
 */
export type AmbassadorChatClickStreamEvent = Fields<
  | 'pageName'
  | 'sectionName'
  | 'functionalityName'
  | 'eventTime'
  | 'eventType'
  | 'actionType'
  | 'CTATitle'
  | 'institutionCountryName'
  | 'ambassadorType'
  | 'sourcePageName'
  | 'uvoCourseName'
  | 'uvoCourseId'
  | 'uvoInstitutionId'
  | 'studyLevelId'
  | 'studyLevel'
  | 'childStudyLevelId'
  | 'childStudyLevel'
  | 'institutionName'
  | 'ambassadorId'
  | 'ambassadorName'
  | 'subjectName'
>;
/**
 * fileSize accepts a number or a string, and the type sets no unit, so callers have to agree on
 * one.
 */
export type DocumentClickStreamEvent = Fields<
  | 'CTATitle'
  | 'functionalityName'
  | 'actionType'
  | 'pageName'
  | 'sectionName'
  | 'docName'
  | 'docType'
  | 'docCategory'
  | 'fileType'
  | 'fileSize'
>;
export type InAppReviewClickStreamEvent = Fields<
  'CTATitle' | 'functionalityName' | 'actionType' | 'pageName' | 'sectionName'
>;
/**
 * The in-app review event without sectionName; the campaign event below is that same review event
 * with campaignId added.
 */
export type DocumentActionClickStreamEvent = Fields<
  'CTATitle' | 'functionalityName' | 'actionType' | 'pageName'
>;
export type CampaignNotificationClickStreamEvent = Fields<
  'CTATitle' | 'functionalityName' | 'actionType' | 'pageName' | 'sectionName' | 'campaignId'
>;
export type AccountDeletionClickStreamEvent = Fields<
  'CTATitle' | 'functionalityName' | 'actionType' | 'pageName' | 'sectionName' | 'eventTime' | 'eventType'
>;
/**
 * Has the same seven fields as the account deletion, popup action, page action and verification
 * events. TypeScript compares types by structure, so it accepts any of them in place of another,
 * and a mix-up goes unnoticed.
 */
export type CtaClickStreamEvent = Fields<
  'CTATitle' | 'functionalityName' | 'actionType' | 'pageName' | 'sectionName' | 'eventTime' | 'eventType'
>;
export type AmbassadorCtaClickStreamEvent = Fields<
  | 'CTATitle'
  | 'functionalityName'
  | 'actionType'
  | 'pageName'
  | 'sectionName'
  | 'eventTime'
  | 'eventType'
  | 'studyLevel'
  | 'institutionName'
  | 'ambassadorId'
  | 'ambassadorName'
  | 'subjectName'
>;
/**
 * Adds sourcePageName, studyLevel and subjectName to the seven common fields. sourcePageName is
 * separate from pageName, so both can be sent together.
 */
export type SourcePageClickStreamEvent = Fields<
  | 'CTATitle'
  | 'functionalityName'
  | 'actionType'
  | 'pageName'
  | 'sectionName'
  | 'eventTime'
  | 'eventType'
  | 'sourcePageName'
  | 'studyLevel'
  | 'subjectName'
>;
/**
 * The seven common fields plus searchKeyword. The additional field of a search pick, named after
 * the typed text, isn't part of this type.
 */
export type SearchClickStreamEvent = Fields<
  | 'pageName'
  | 'sectionName'
  | 'functionalityName'
  | 'actionType'
  | 'eventTime'
  | 'eventType'
  | 'CTATitle'
  | 'searchKeyword'
>;
/**
 * articleTopic can be a list, which suits an article with several topics.
 */
export type SubjectArticleClickStreamEvent = Fields<
  | 'functionalityName'
  | 'actionType'
  | 'pageName'
  | 'sectionName'
  | 'eventTime'
  | 'eventType'
  | 'articleId'
  | 'articleTitle'
  | 'articleTopic'
>;
export type PopupActionClickStreamEvent = Fields<
  'CTATitle' | 'actionType' | 'functionalityName' | 'pageName' | 'sectionName' | 'eventTime' | 'eventType'
>;
/**
 * Identical in structure to AmbassadorCtaClickStreamEvent, so a field added to one has to be added
 * to the other if they are to stay alike.
 */
export type AmbassadorPopupClickStreamEvent = Fields<
  | 'eventType'
  | 'actionType'
  | 'CTATitle'
  | 'functionalityName'
  | 'pageName'
  | 'sectionName'
  | 'eventTime'
  | 'studyLevel'
  | 'institutionName'
  | 'ambassadorId'
  | 'ambassadorName'
  | 'subjectName'
>;
/**
 * The institution event plus CTATitle, functionalityName and actionType.
 */
export type InstitutionShareClickStreamEvent = Fields<
  | 'institutionId'
  | 'institutionName'
  | 'isAdvertiser'
  | 'sectionName'
  | 'CTATitle'
  | 'functionalityName'
  | 'actionType'
>;
export type PageActionClickStreamEvent = Fields<
  'pageName' | 'sectionName' | 'functionalityName' | 'actionType' | 'eventTime' | 'eventType' | 'CTATitle'
>;
export type MatchPercentClickStreamEvent = Fields<
  | 'pageName'
  | 'sectionName'
  | 'functionalityName'
  | 'actionType'
  | 'eventTime'
  | 'eventType'
  | 'CTATitle'
  | 'careerParentCategoryMatchPercent'
>;
export type VerificationClickStreamEvent = Fields<
  'CTATitle' | 'functionalityName' | 'actionType' | 'pageName' | 'sectionName' | 'eventType' | 'eventTime'
>;
/**
 * The only event type with campusName. It names the course and the intake but has no field for the
 * institution's id.
 */
export type IntakeSelectionClickStreamEvent = Fields<
  | 'pageName'
  | 'functionalityName'
  | 'sectionName'
  | 'actionType'
  | 'eventTime'
  | 'eventType'
  | 'CTATitle'
  | 'uvoCourseId'
  | 'uvoCourseName'
  | 'sourcePageName'
  | 'campusName'
  | 'courseAvailabilityId'
>;
/**
 * Takes scholarshipID, whereas ScholarshipClickStreamEvent takes scholarshipId.
 */
export type ScholarshipPageClickStreamEvent = Fields<
  | 'pageName'
  | 'sectionName'
  | 'eventTime'
  | 'eventType'
  | 'functionalityName'
  | 'actionType'
  | 'CTATitle'
  | 'studyLevel'
  | 'scholarshipID'
  | 'uvoInstitutionId'
  | 'uvocInstitutionId'
  | 'institutionCountryName'
>;
/**
 * Describes the institution itself and has no interaction or page fields. The availability fields
 * accept true and false as well as text, unlike the flags of the user data.
 */
export type InstitutionSummaryClickStreamEvent = Fields<
  | 'institutionId'
  | 'institutionName'
  | 'campusAccommodationAvailable'
  | 'internshipAvailable'
  | 'scholarshipAvailable'
  | 'totalCoursesCount'
  | 'ranking'
  | 'isTivrelAvailable'
>;
