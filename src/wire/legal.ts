/*
 * Describes the messages about legal texts and about accepting terms. A general request picks a
 * text by its page type, while the rewards programme and the document terms have schemas of their
 * own. For the document terms these cover the current status, the text itself and the student's
 * acceptance.
 */
import { camelIds } from './identity';
import { lowerYesNo, nullable, oneOf, optional, record, text, Type, type Static } from './record';

/**
 * `login` and `mobileID` are nullable but not optional, so an unknown one is sent as null, not
 * left out.
 */
export const LegalTextRequest = record({
  pageType: oneOf('TERMSANDCONDITION', 'PRIVACYPOLICY', 'PICS'),
  lang: text,
  login: nullable(text),
  mobileID: nullable(text),
});
export type LegalTextRequest = Static<typeof LegalTextRequest>;

/** `content` is HTML; only the terms of use have a version. */
export const LegalText = record({ content: text, version: optional(text) });
export type LegalText = Static<typeof LegalText>;

/** The terms of the rewards programme, both as HTML. */
export const RewardsTerms = record({
  terms: optional(record({ content: text })),
  policy: optional(record({ content: text })),
});
export type RewardsTerms = Static<typeof RewardsTerms>;

/** Only `false` makes the app show the terms. */
export const RewardsTermsStatus = record({ latestVersionAccepted: Type.Boolean() });
export type RewardsTermsStatus = Static<typeof RewardsTermsStatus>;

export const DocumentTermsStatus = record({
  userDocumentTcAcceptance: lowerYesNo,
  latestDocumentTcVersion: text,
});
export type DocumentTermsStatus = Static<typeof DocumentTermsStatus>;

/** HTML. */
export const DocumentTerms = record({ documentTermsAndPolicy: text });
export type DocumentTerms = Static<typeof DocumentTerms>;

/**
 * `documentTcVersion` may be null here, though `latestDocumentTcVersion` in the status is a
 * required text. `documentTcAcceptedOn` is checked only as text, so the schema does not enforce a
 * date format.
 */
export const DocumentTermsAcceptance = record({
  ...camelIds,
  student: record({
    studyRelatedUvoInfo: record({
      documentTcAcceptance: lowerYesNo,
      documentTcVersion: nullable(text),
      documentTcAcceptedOn: text,
    }),
  }),
});
export type DocumentTermsAcceptance = Static<typeof DocumentTermsAcceptance>;
