/*
 * Turns the response to a save into the screen to show, and reports that result to analytics. The
 * readers have no side effects: they return an `Outcome`, or null when the response holds no
 * decision. `recheckOutcome` builds on `summaryOutcome` and `termsOutcome` on `detailsOutcome`, so
 * a change to a base reader reaches its dependant too. The report functions take a finished
 * outcome and only send events.
 */
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { ClickStreamEventTypes as Types } from '@app/core/tracking/analytics/click-stream-event-types';
import type { OipSubmitResponse } from '@wire/offers';
import type { ResultKind } from './public/offer/offer-flow';
import { LIMIT_REASON, MATCH, type OfferReports } from './public/offer/offer-reports';

const { event_name } = AnalyticsConstants;

/** The screen that a response leads to. */
export interface Outcome {
  face: 'success' | 'failure';
  /** Missing: the kind stays as it is. */
  kind?: ResultKind;
  /** The failure screen can send the request's body as an enquiry. */
  keepsBody?: true;
}

const failure = (kind?: ResultKind): Outcome => ({ face: 'failure', kind });

export function summaryOutcome(response: OipSubmitResponse): Outcome | null {
  // Tested first, because an exception that carries neither of the other two fields would
  // otherwise end as null.
  if (response.type === 'Exception') return failure('SQ');
  // Null only when both fields are null or absent. `{ isMatched: true }` alone gets past this line
  // and becomes countryFail on the next, since absent rules count as unavailable.
  if ((response.qualificationCountryOipRulesAvailable ?? response.isMatched ?? null) === null) return null;
  if (!response.qualificationCountryOipRulesAvailable) return failure('countryFail');
  return { face: response.isMatched ? 'success' : 'failure', kind: 'SQ' };
}

/** The summary is checked again for a student who comes back to the detailed questions. */
export function recheckOutcome(response: OipSubmitResponse): Outcome | null {
  if (response.type !== 'Exception' && response.geoCountryExcludedByInstitutionforOIP)
    return failure('geoCountryFail');
  const outcome = summaryOutcome(response);
  // Only SQ is dropped: a failed match becomes `{ face: 'failure' }`, while countryFail and null
  // pass through unchanged.
  return outcome?.kind === 'SQ' ? { face: outcome.face } : outcome;
}

export function detailsOutcome(response: OipSubmitResponse): Outcome | null {
  const { type, message, geoCountryExcludedByInstitutionforOIP: isExcluded } = response;
  if (type === 'Exception') return failure('DQ');
  switch (message) {
    case 'ISSUED':
      return { face: 'success', kind: 'DQ' };
    case 'NOT_ISSUED':
    case 'NO_OIP_AVAILABLE':
      // The exclusion changes the kind but not the face, and the body is kept either way.
      return { ...failure(isExcluded ? 'geoCountryFail' : 'DQ'), keepsBody: true };
    case 'OFFER_LIMIT_REACHED':
      return failure('OLR');
    case 'QUAL_COUNTRY_OIP_RULE_NOT_AVAILABLE':
      return failure('countryFail');
    default:
      return null;
  }
}

export function termsOutcome(response: OipSubmitResponse): Outcome | null {
  // Clearing the type skips the exception branch and lets the message decide: an Exception with
  // NOT_ISSUED gives DQ with `keepsBody`, where `detailsOutcome` alone gives DQ without it.
  const outcome = detailsOutcome({ ...response, type: undefined });
  if (outcome?.kind === 'OLR') return { ...outcome, keepsBody: true };
  // The exclusion matters here only when the message led to no outcome, so an ISSUED offer stays a
  // success.
  return outcome ?? (response.geoCountryExcludedByInstitutionforOIP ? failure('geoCountryFail') : null);
}

export function reportSummary(reports: OfferReports, { face }: Outcome): void {
  const [event, type] =
    face === 'success'
      ? [event_name.getDecisionSuccess, Types.StudentOIPSummaryMatchingProcess_SuccessPage_Viewed]
      : [event_name.getDecisionFailure, Types.StudentOIPSummaryMatchingProcess_FailurePage_Viewed];
  reports.event(event);
  reports.matching(type, MATCH.summary, 'GET STARTED');
}

export function reportDetails(
  reports: OfferReports,
  { face, kind }: Outcome,
  { type }: OipSubmitResponse,
): void {
  // Tested before the face, so that reaching the limit is not reported as a failed qualification
  // as well.
  if (kind === 'OLR') return reportLimit(reports);
  if (kind === 'countryFail') return;
  if (face === 'success') {
    reports.analytics.xtremePushTag('user.hasLead', 'Y');
    reports.event(event_name.detailQualificationSuccess);
    return reports.matching(
      Types.StudentOIPDetailedMatchingProcess_SuccessPage_Viewed,
      MATCH.detailed,
      'CONTINUE',
    );
  }
  const Category = type === 'Exception' ? 'Course_Details' : 'OIP';
  reports.event(event_name.detailQualificationFailure, { Category, Action: '', pagename: 'OIP' });
  reports.matching(Types.StudentOIPDetailedMatchingProcess_FailurePage_Viewed, MATCH.detailed, 'CONTINUE');
}

/**
 * The parameters go with the event only; the matching report carries the limit reason.
 */
export function reportLimit(reports: OfferReports, parameters?: Record<string, string>): void {
  reports.event(event_name.qualificationFailureExceed5Failure, parameters);
  const type = Types.StudentOIPDetailedMatchingProcess_FailurePage_Viewed;
  reports.matching(type, MATCH.detailed, 'CONTINUE', { reason: LIMIT_REASON });
}
