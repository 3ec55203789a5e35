/*
 * Suggests the student's next step and tells the app's header how the student stands. The
 * suggestion depends on the two statuses in the request alone, while the header combines the
 * requested country with the flags kept on the student. Nothing is stored here: an activity update
 * is acknowledged and otherwise ignored.
 */
import { MicroComponentRequest } from '../../src/wire/component-data';
import { NbaActivity, NbaBox, NbaBoxRequest, OfferStanding } from '../../src/wire/next-action';
import { component, operation } from '../operation';
import { Received, received } from '../start/operations';

/** Learn where you could get in, then bring your documents, then look at courses. */
function nextActionFor({ oipQualStatus, isDocumentUploadedAlready }: NbaBoxRequest): NbaBox {
  // Tested before the documents, so a student with uploaded documents whose status is IN_PROGRESS
  // still gets NBA-101, with the label 'Continue'. A missing status lands here too.
  if (oipQualStatus !== 'COMPLETED') {
    return {
      title: 'See where you could get in',
      description: 'Tell us your grades and get an answer for every course you like.',
      ctaLable: oipQualStatus === 'IN_PROGRESS' ? 'Continue' : 'Try Tivrel',
      campaignId: 'NBA-101',
    };
  }
  // Anything but 'Y' counts as not uploaded, a missing value included.
  if (isDocumentUploadedAlready !== 'Y') {
    return {
      title: 'Get your documents ready',
      description: 'Upload them once and use them for every application.',
      ctaLable: 'Manage my documents',
      campaignId: 'NBA-102',
    };
  }
  return {
    title: 'Find your course',
    description: 'You have everything you need to apply. Which course shall it be?',
    ctaLable: 'View courses',
    campaignId: 'NBA-103',
  };
}

export const homeOperations = [
  operation('POST', 'v4/mobile-app/nba/blue-box', {
    body: NbaBoxRequest,
    result: NbaBox,
    handle: ({ body }) => nextActionFor(body),
  }),
  operation('POST', 'v4/mobile-app/nba/update-activity', {
    body: NbaActivity,
    result: Received,
    handle: () => received,
  }),
];

export const homeComponents = [
  component('app-module-header', 'title', MicroComponentRequest, OfferStanding, ({ body, student }) => {
    // The defaults serve a student without these flags: no country is enabled, so the answer is
    // 'N' and YET_TO_START.
    const { oipEnabledCountry = [], qualificationStatus = 'YET_TO_START' } = student.flags;
    const country = body.key_attributes.highestQualCountryCode;
    const isEnabled = oipEnabledCountry.some(({ nationalityCode }) => nationalityCode === country);
    return {
      oipCountryEnabled: isEnabled ? ('Y' as const) : ('N' as const),
      oipQualFormStatus: qualificationStatus as OfferStanding['oipQualFormStatus'],
    };
  }),
];
