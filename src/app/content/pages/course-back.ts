import { isBlankOrNull } from '@app/core/base/validation/blank';

const COURSE_SELECTION = '/home/my-apply/apply-select-a-course';

interface Origin {
  previousUrl: string;
  /** The enquiry form has reopened the course after a refused offer. */
  isAfterOfferFailure: boolean;
  /** The page before the course when that offer was started. */
  urlBeforeOffer: string | null;
}

/** Where the back button of a course page leads; null is one step back in the history. */
export function courseBackUrl({ previousUrl, isAfterOfferFailure, urlBeforeOffer }: Origin): string | null {
  if (previousUrl.includes(COURSE_SELECTION)) return `${COURSE_SELECTION};from=courseDetail`;
  if (!isAfterOfferFailure || isBlankOrNull(urlBeforeOffer)) return null;
  // The navigation log stores the start URL under this name.
  return urlBeforeOffer === 'welcome' ? '/' : urlBeforeOffer;
}
