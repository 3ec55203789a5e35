import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { chatEvent } from '../requests/chat-analytics';

/** With whom the student has talked, for the reports. */
export interface ChatPartner {
  ambassadorId?: string;
  ambassadorName?: string;
  institutionName?: string;
}

export type EndingQuestion = 'end' | 'resume';

const PAGES = { end: 'End chat confirmation pop-up', resume: 'Resume chat confirmation pop-up' };

const endingEvent = (event: string, button: string, pagename: string): Tracked => ({
  firebase: [event, { Category: 'end_of_conversations', Label: '', Action: 'CTA click', pagename }],
  uxcam: [event, { button }],
});

export const resumeClicked = endingEvent('resume_chat_click', 'Resume the chat', PAGES.resume);

export function answerReport(
  question: EndingQuestion,
  CTATitle: 'Yes' | 'No' | 'Close icon',
  partner: ChatPartner,
): Tracked {
  const pageName = PAGES[question];
  if (CTATitle === 'Close icon')
    return { clickStream: chatEvent({ ...partner, CTATitle, pageName }, 'CloseClicked') };
  return {
    ...(question === 'end' && endingEvent(`end_chat_${CTATitle.toLowerCase()}_click`, CTATitle, pageName)),
    clickStream: chatEvent({ ...partner, CTATitle, pageName }, 'ButtonClicked'),
  };
}

const feedbackEvent = (event: string, button: string): Tracked => ({
  firebase: [
    event,
    { Category: 'feedback_peer_to_peer', Label: '', Action: 'on_click', pagename: 'feedback_rating' },
  ],
  uxcam: [event, { button }],
});

export const ratingReports = {
  score: (score: string): Tracked => feedbackEvent(`feedback_rating_${score}`, score),
  liked: (liked: 'yes' | 'no', partner: ChatPartner): Tracked => ({
    ...feedbackEvent(`institution_choose_${liked}`, liked),
    clickStream: chatEvent(
      { ...partner, CTATitle: liked === 'yes' ? 'Yes' : 'No', pageName: 'Feedback rating' },
      'ButtonClicked',
    ),
  }),
  submitted: (rating: string, partner: ChatPartner): Tracked => ({
    ...feedbackEvent('feedback_submit', 'Submit'),
    clickStream: chatEvent(
      { ...partner, CTATitle: 'Submit', rating, pageName: 'Feedback rating' },
      'ButtonClicked',
    ),
  }),
};
