import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { chatEvent } from '../requests/chat-analytics';

const { screen } = AnalyticsConstants;

/** The query of the chat screen. */
export interface ChatScreenQuery {
  institutionName?: string;
  ambassadorName?: string;
  ambassadorId?: string;
  frmChatList?: string;
}

const tapped = (
  CTATitle: string,
  { institutionName, ambassadorId, ambassadorName }: ChatScreenQuery,
): Tracked => ({
  clickStream: chatEvent(
    { CTATitle, pageName: 'Chat window', institutionName, ambassadorId, ambassadorName },
    'ButtonClicked',
  ),
});

export const conversationReports = {
  opened: { screen: screen.chat_window_screen, uxcamScreen: 'Chat_window' },
  send: (query: ChatScreenQuery): Tracked => ({
    ...tapped('Send icon', query),
    firebase: [
      'send_button_click',
      { Category: 'messaging', Label: '', Action: 'Clicks', pagename: 'Chat_window' },
    ],
    uxcam: ['send_button_click', { button: 'Send' }],
  }),
  end: (query: ChatScreenQuery): Tracked => ({
    ...tapped('End icon', query),
    firebase: [
      'end_chat_click',
      { Category: 'end_of_conversations', Label: '', Action: 'Clicks', pagename: 'Chat window' },
    ],
    uxcam: ['end_chat_click', { button: 'End chat icon' }],
  }),
  back: (query: ChatScreenQuery): Tracked => tapped('Back icon', query),
};
