import { NbaActivity, NbaBox, NbaBoxRequest } from '../../src/wire/next-action';
import { operation } from '../operation';
import { Received, received } from '../start/operations';

/** Learn where you could get in, then bring your documents, then look at courses. */
function nextActionFor({ oipQualStatus, isDocumentUploadedAlready }: NbaBoxRequest): NbaBox {
  if (oipQualStatus !== 'COMPLETED') {
    return {
      title: 'Could you get in?',
      description: 'Answer a few questions about your grades and see which courses would take you.',
      ctaLable: oipQualStatus === 'IN_PROGRESS' ? 'Continue' : 'Try Tivrel',
      campaignId: 'NBA-101',
    };
  }
  if (isDocumentUploadedAlready !== 'Y') {
    return {
      title: 'Get your documents ready',
      description: 'Upload your transcripts and passport once, and use them for every application.',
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
