import { snakeIds } from './identity';
import { lowerYesNo, optional, record, text, type Static } from './record';

export const DeletionTermsStatus = record({
  /** "yes": the student has already asked for deletion. */
  userTcAcceptance: lowerYesNo,
  /** The privacy statement on deletion, as HTML. */
  latestTermsAndPolicy: text,
  latestTcVersion: text,
});
export type DeletionTermsStatus = Static<typeof DeletionTermsStatus>;

/** The code that the student has just been mailed. It must never be logged, stored or shown. */
export const DeletionCodeAnswer = record({ generatedOtp: optional(text) });
export type DeletionCodeAnswer = Static<typeof DeletionCodeAnswer>;

/** With this the account counts as deleted; the data is erased later. */
export const DeletionTermsAcceptance = record({
  ...snakeIds,
  student: record({
    studyRelatedUvoInfo: record({
      deleteAccountTcAcceptance: lowerYesNo,
      deleteAccountTcVersion: text,
      deleteAccountTcAcceptedOn: text,
    }),
  }),
});
export type DeletionTermsAcceptance = Static<typeof DeletionTermsAcceptance>;
