import { camelIds, snakeIds } from './identity';
import { nullable, optional, record, text, type Static } from './record';

/** A message about an offer in principle or about a course. */
export const InboxDetailRequest = record({
  ...snakeIds,
  correlation_id: nullable(text),
  oip_id: optional(text),
  course_id: optional(text),
  oip_status: optional(text),
  sam_enabled_country: nullable(text),
  geo_country_code: nullable(text),
});
export type InboxDetailRequest = Static<typeof InboxDetailRequest>;

export const InboxDetailResponse = record({
  /** HTML. The app knows some of its elements by their ids. */
  content: optional(text),
  /** The status of the offer, for example "OIP_ISSUED". */
  type: optional(text),
  /** "intakepage" or "progresstrackerpage": where the message's buttons lead. */
  navigateTo: optional(text),
  courseId: optional(text),
  availability_id: optional(text),
  courseName: optional(text),
  universityName: optional(text),
  uvoProviderId: optional(text),
  countryCode: optional(text),
  startDateDesc: optional(text),
  studyLevel: optional(text),
  countryId: optional(text),
  studyLevelId: optional(text),
});
export type InboxDetailResponse = Static<typeof InboxDetailResponse>;

/** A message about one of the student's documents. */
export const DocumentMessageQuery = record({
  student_uuid: optional(text),
  document_id: optional(text),
  device_uuid: optional(text),
  cognito_uuid: optional(text),
  email: optional(text),
});

/** `content` is HTML. */
export const DocumentMessage = record({ content: optional(text) });
export type DocumentMessage = Static<typeof DocumentMessage>;

/** `campaignId` carries the id of the campaign's content. */
export const CampaignRequest = record({ ...camelIds, campaignId: optional(text) });
export type CampaignRequest = Static<typeof CampaignRequest>;

/** What an institution announces: an event or an offer. */
export const Campaign = record({
  campaignName: optional(text),
  institutionLogo: optional(text),
  institutionName: optional(text),
  /** A picture or a video, by its `contentType`. */
  mediaDetails: optional(
    record({ file: optional(record({ url: optional(text), contentType: optional(text) })) }),
  ),
  /** Day, month and year, joined by hyphens. */
  eventStartDate: optional(text),
  eventType: optional(text),
  eventStartTime: optional(text),
  timezone: optional(text),
  subjectLine: optional(text),
  bodyText: optional(text),
  ctaLink: optional(text),
  ctaText: optional(text),
  themeName: optional(text),
});
export type Campaign = Static<typeof Campaign>;

export const CampaignAnswer = record({ brovaneDetails: optional(Campaign) });
export type CampaignAnswer = Static<typeof CampaignAnswer>;
