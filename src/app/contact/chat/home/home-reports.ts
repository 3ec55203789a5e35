import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { chatEvent, PEER_TO_PEER } from '../requests/chat-analytics';

const pagename = 'Peer to Peer page';

export const tabViewed = (sectionName: 'Ambassadors' | 'My chats'): Tracked => ({
  clickStream: chatEvent({ pageName: 'Ask an ambassador', sectionName }, 'PageViewed', PEER_TO_PEER),
});

export const filterClicked: Tracked = {
  firebase: ['filter_click', { Category: 'filter_ambassador', Label: 'Filter', Action: 'Clicks', pagename }],
  clickStream: chatEvent(
    { actionType: 'Engagement', pageName: 'Ask an ambassador' },
    'ButtonClicked',
    PEER_TO_PEER,
  ),
};

export const findAmbassadorClicked: Tracked = {
  firebase: [
    'find_an_ambassador',
    { Category: 'history_chats', Label: 'Find an ambassador', Action: 'CTA click', pagename },
  ],
  uxcamScreen: 'Peer to Peer',
  uxcam: 'find_an_ambassador',
  clickStream: chatEvent(
    { CTATitle: 'Find an ambassador', actionType: 'Engagement', pageName: 'Ask an student ambassador' },
    'ButtonClicked',
    PEER_TO_PEER,
  ),
};
