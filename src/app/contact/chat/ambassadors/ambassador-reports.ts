import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import type { AmbassadorSummary } from '@wire/chat';
import { chatEvent, PEER_TO_PEER } from '../requests/chat-analytics';
import { type AmbassadorRecord, ambassadorRef } from './ambassador';

const clicked = (event: string, Label: string): Tracked => ({
  firebase: [
    event,
    { Category: 'view_ambassador', Label, Action: 'CTA click', pagename: 'Peer to Peer page' },
  ],
  uxcamScreen: 'Peer to Peer',
});

export const listViewed: Tracked = {
  clickStream: chatEvent(
    { pageName: 'Ask a Student', sectionName: 'Ambassadors' },
    'PageViewed',
    PEER_TO_PEER,
  ),
};

export const viewProfileReport = (ambassador: AmbassadorSummary): Tracked => ({
  ...clicked('view_profile', 'View profile'),
  uxcam: 'view_profile',
  clickStream: chatEvent(
    {
      ...ambassadorRef(ambassador),
      pageName: 'Ask a Student',
      sectionName: 'Ambassadors',
      actionType: 'ButtonClicked',
      ambassadorType: ambassador.profileType,
    },
    'ButtonClicked',
    PEER_TO_PEER,
  ),
});

export const sayHelloReport = (ambassador: AmbassadorRecord, inList: boolean): Tracked => ({
  ...clicked(inList ? 'chat_with_me' : 'chat_counsellor', 'Say Hello!'),
  uxcam: inList ? 'Say_hello!' : 'chat_counsellor',
  clickStream: chatEvent(
    {
      ...ambassadorRef(ambassador),
      pageName: 'Ask an student ambassador',
      sectionName: inList ? 'Ambassador' : 'Counsellor profile',
      actionType: 'ButtonClicked',
      ambassadorType: 'profileType' in ambassador ? ambassador.profileType : '',
    },
    'ButtonClicked',
    PEER_TO_PEER,
  ),
});

export const profileBackReport = (ambassador: AmbassadorRecord): Tracked => ({
  clickStream: chatEvent(
    {
      ...ambassadorRef(ambassador),
      CTATitle: 'Back icon',
      pageName: 'Ask an student ambassador',
      sectionName: 'counsellor Profile',
    },
    'ButtonClicked',
    PEER_TO_PEER,
  ),
});
