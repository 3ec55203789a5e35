import type { NavigationExtras } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { paths, routeTo } from '@app/core/base/routing/paths';
import type { MessageIds } from './tapped-message';

const { screen, event_name, category } = AnalyticsConstants;
const page = screen.Notification;

/** Where a message leads, and its analytics events. */
export interface MessagePage {
  /** If missing, the invitation to the app opens instead of a page. */
  path?: (string | boolean)[];
  extras?: NavigationExtras;
  report?: Tracked;
}

type PageOf = (ids: MessageIds) => MessagePage;

const document: PageOf = ({ document_id: documentId }) => ({
  path: [paths.documentMessage],
  extras: { queryParams: { documentId } },
  report: {
    clickStream: [
      { functionalityName: 'DocManager', actionType: 'Interaction', pageName: page },
      '',
      ClickStreamEventTypes.NotificationOpened,
    ],
    firebase: [
      event_name.doc_manager_notification_open,
      { Category: category.DocumentManager, Label: '', pageName: page },
    ],
  },
});

const campaign: PageOf = ({ cf_content_type_id, campaignId }) => ({
  path: ['/brovane'],
  extras: { queryParams: { cf_content_type_id, campaignId } },
  report: {
    firebase: [
      event_name.brovane_push_open,
      { Category: category.brovane, Label: '', pageName: screen.brovane },
    ],
    clickStream: [
      {
        functionalityName: screen.brovane,
        actionType: 'Interaction',
        pageName: page,
        sectionName: screen.brovane,
        campaignId,
      },
      '',
      ClickStreamEventTypes.NotificationOpened,
    ],
  },
});

const event: PageOf = ({ event_id: eventId, event_notification_type: eventType }) => ({
  path: [paths.eventDetails],
  extras: { queryParams: { eventId, eventType } },
});

/** Also the fallback for messages with an unknown page. */
const journey: PageOf = () => ({
  path: [paths.tracker],
  extras: { state: { flag: 'app_notification' }, replaceUrl: true },
});

const articleOr =
  (fallback: PageOf): PageOf =>
  (ids) =>
    ids.article_id ? { path: routeTo.article(ids.article_id) } : fallback(ids);

const chat: PageOf = (ids) =>
  ids.dialog_id
    ? {
        path: routeTo.conversation(ids.dialog_id, false),
        report: {
          clickStream: [
            {
              functionalityName: page,
              actionType: 'Interaction',
              pageName: 'peer to peer notification',
            },
            'peer to peer notification',
            ClickStreamEventTypes.PushNotificationOpen,
          ],
          firebase: [
            'push_notification_click',
            { Category: 'push_notification', Label: '', Action: 'Clicks', pagename: 'Push notification' },
          ],
          uxcam: 'push_notification_click',
          uxcamScreen: 'push_notification_click',
        },
      }
    : journey(ids);

const inPlace = (path: string, isInbox: boolean, report?: Tracked): PageOf => {
  const extras = { queryParams: { isInbox }, replaceUrl: true };
  return () => ({ path: [path], extras, report });
};

/** The pages that both push and inbox messages open; most get the kind of message as a parameter. */
const shared = (isInbox: boolean): Record<string, PageOf> => ({
  '/enquiry-form/': inPlace(paths.enquiry, true),
  '/kestrin-zesora-rewards/': inPlace(paths.rewards, isInbox, {
    clickStream: [
      { typeOfNotification: `notification ${isInbox ? 'inbox' : 'push'} open` },
      page,
      isInbox
        ? ClickStreamEventTypes.ZesoraRewardsInboxNotification
        : ClickStreamEventTypes.ZesoraRewardsPushNotification,
    ],
  }),
  '/contact-uvo/': inPlace(paths.enquiry, true),
  '/zipway/': inPlace(paths.quickMatch, isInbox),
  '/search/': inPlace(paths.subjectSearch, isInbox),
  '/document-status/': document,
  '/brovane/': campaign,
  '/refer-a-friend/': () => ({}),
  '/event/': event,
  '/p2p/': chat,
  '/shortlist/': () => ({ path: [paths.shortlist] }),
});

const PUSH: Record<string, PageOf> = {
  ...shared(false),
  '/articles/': articleOr(journey),
  '/my-apply/': () => ({ path: [paths.apply] }),
};

const INBOX: Record<string, PageOf> = {
  ...shared(true),
  '/articles/': articleOr(inPlace(paths.discover, true)),
};

/** This marker ends in the article's id. */
const ARTICLE_MARKER = '/article-detail/';

export function pageOfPush(marker: string, ids: MessageIds): MessagePage {
  if (marker.startsWith(ARTICLE_MARKER))
    return articleOr(journey)({ article_id: marker.split('/').pop() || ids.article_id });
  return (PUSH[marker] ?? journey)(ids);
}

/** An inbox message names a page, or as JSON the offer or course that it is about. */
export function pageOfInbox(target: string, ids: MessageIds): MessagePage {
  const about = aboutOf(target);
  if (!about) return (INBOX[target] ?? journey)(ids);
  const textOf = (value: unknown) => (isBlankOrNull(value) ? '' : value);
  return {
    path: [paths.offerMessage],
    extras: {
      queryParams: {
        courseId: textOf(about.courseId),
        oipId: textOf(about.oip_id),
        oipStatus: textOf(about.oip_status),
      },
    },
  };
}

function aboutOf(target: string): { courseId?: unknown; oip_id?: unknown; oip_status?: unknown } | null {
  try {
    return JSON.parse(target) as ReturnType<typeof aboutOf>;
  } catch {
    return null;
  }
}
