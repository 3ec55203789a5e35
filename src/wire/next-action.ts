import { camelIds } from './identity';
import { nullable, oneOf, optional, record, text, Type, type Static, yesNo } from './record';

/** Where the student stands with offers in principle; the content of the home page's header. */
export const OfferStanding = record({
  oipCountryEnabled: yesNo,
  oipQualFormStatus: oneOf('YET_TO_START', 'IN_PROGRESS', 'COMPLETED'),
});
export type OfferStanding = Static<typeof OfferStanding>;

/**
 * The next best action for a student, as the home page's blue box shows it. An empty object means that there is none.
 */
export const NbaBoxRequest = record({
  ...camelIds,
  oipQualStatus: optional(text),
  isDocumentUploadedAlready: nullable(text),
});
export type NbaBoxRequest = Static<typeof NbaBoxRequest>;

export const NbaBox = record({
  title: optional(text),
  description: optional(text),
  ctaLable: optional(text),
  ctaUrl: optional(text),
  campaignId: optional(text),
});
export type NbaBox = Static<typeof NbaBox>;

/** A tap on the blue box. */
export const NbaCtaActivity = record({
  ...camelIds,
  activityType: oneOf('CTA'),
  campaignId: optional(text),
  ctaMessage: optional(text),
  messageOverridden: Type.Literal(false),
  activityDate: text,
});
export type NbaCtaActivity = Static<typeof NbaCtaActivity>;

/** A view of a recommended article. Two of its ids are spelt differently from the other form's. */
export const NbaArticleActivity = record({
  studentUuid: nullable(text),
  email: nullable(text),
  device_uuid: nullable(text),
  cognito_uuid: nullable(text),
  activityType: oneOf('ARTICLE'),
  activityName: oneOf('open'),
  activityDate: text,
  listId: optional(text),
  recommendedPosition: optional(Type.Union([text, Type.Number()])),
  articleId: text,
});
export type NbaArticleActivity = Static<typeof NbaArticleActivity>;

export const NbaActivity = Type.Union([NbaCtaActivity, NbaArticleActivity]);
export type NbaActivity = Static<typeof NbaActivity>;
