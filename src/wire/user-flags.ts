/*
 * Describes the request for a student's feature flags and the flags that come back, with both
 * types derived from their schemas.
 */
import { snakeIds } from './identity';
import { list, nullable, optional, record, text, Type, type Static } from './record';

export const FunctionalUserAttributesRequest = record({
  ...snakeIds,
  correlation_id: text,
  geographic_id: nullable(text),
  website: text,
  score: text,
  studyLevel: text,
});
export type FunctionalUserAttributesRequest = Static<typeof FunctionalUserAttributesRequest>;

/**
 * Being optional already, it makes each field that uses it optional. Convert before calculating:
 * '5' + 1 gives '51'.
 */
const amount = optional(Type.Union([Type.Number(), text]));

/** The student's feature flags. */
export const FunctionalUserAttributes = record({
  isDocumentUploadedAlready: optional(text),
  qualificationStatus: optional(text),
  courseCountNotChangedForLongTime: amount,
  totalOipMatchApiTry: amount,
  oipMatchMeInitialRecordsPerPage: amount,
  initialWaitTime: amount,
  intervalTimer: amount,
  completionStatus: optional(text),
  uvoWebsiteUrl: optional(text),
  tanvoWebsiteUrl: optional(text),
  playStoreUrl: optional(text),
  appleStoreUrl: optional(text),
  pg_backlog_live: optional(text),
  auto_bg_push: optional(text),
  email_verification: optional(text),
  oipEnabledCountry: optional(list(record({ nationalityCode: text }))),
  samEnabledCountry: optional(text),
  showUVORewards: optional(Type.Boolean()),
  hasOrlixAppLead: optional(text),
  officeName: optional(text),
  contactable: optional(text),
  hasApplications: optional(text),
  tapTcAcceptance: optional(text),
});
/**
 * Any flag may be missing. `showUVORewards` is a boolean, but flags such as `hasApplications` are
 * strings, so compare their text: every non-empty string is truthy, even 'false'.
 */
export type FunctionalUserAttributes = Static<typeof FunctionalUserAttributes>;
