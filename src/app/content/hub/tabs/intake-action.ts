/*
 * Decides which action an intake offers: an enquiry, or whatever the offer rules give.
 */
import { type OfferAction, offerAction } from '@app/courses/public/offer-rules';
import type { OfferState } from '@wire/detail-header';

export type IntakeAction = OfferAction | 'enquire';

export function intakeAction(intake: OfferState): IntakeAction | null {
  // All three must hold; the comparisons are strict, so an undefined engine status doesn't count
  // as empty.
  const isEnquiry =
    !intake.isOipableFlag && intake.oipCountryEnabled === 'N' && intake.oipEngineStatus === '';
  return isEnquiry ? 'enquire' : offerAction(intake, intake.completionStatus);
}
