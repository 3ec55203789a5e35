import { hasFinishedQualifications, type OfferAction, offerAction } from '@app/courses/public/offer-rules';
import type { CtaLabel, HeaderCtaData } from '@wire/detail-header';

export const CtaLabels = { apply: 'Apply with Uvo', applied: "Applied! See what's next" } satisfies Record<
  string,
  CtaLabel
>;

/** What a button does. Its text can be overridden by the backend, so nothing is decided by the text. */
export type FooterRole = OfferAction | 'apply' | 'applied';

/** For students who can't apply in the app: their "Apply with Uvo" is an enquiry. */
export function ctaFooter(data: HeaderCtaData): FooterRole[] {
  const offer = offerAction(data, data.completionStatus);
  const hasNoCheck = !data.isOipableFlag || data.oipCountryEnabled === 'N';
  const canEnquire = data.enquireCta && hasNoCheck && data.oipEngineStatus === '';
  return [...(offer ? [offer] : []), ...(canEnquire ? ['apply' as const] : [])];
}

function applicationRole({ ctaLabel }: HeaderCtaData): FooterRole[] {
  if (ctaLabel === CtaLabels.apply) return ['apply'];
  return ctaLabel === CtaLabels.applied ? ['applied'] : [];
}

function checkRole({ completionStatus }: HeaderCtaData): FooterRole[] {
  if (hasFinishedQualifications(completionStatus)) return ['decision'];
  return completionStatus === 'YET_TO_START' || completionStatus === 'SUMMARY' ? ['check'] : [];
}

/** For students who can apply in the app. */
export function samFooter(data: HeaderCtaData): FooterRole[] {
  const application = applicationRole(data);
  const isEnabled = data.oipCountryEnabled === 'Y';
  if (data.oipStatus === 'NO_OIP_AVAILABLE' || data.oipStatus === 'DECISION_MADE')
    return [...(data.isOipableFlag && isEnabled ? checkRole(data) : []), ...application];
  if (data.oipStatus === 'IN_PROGRESS') {
    if (application[0] === 'apply') return isEnabled ? ['apply', 'view'] : ['apply'];
    if (isEnabled) return ['view', ...application];
  }
  return data.isOipableFlag ? [] : application;
}
