import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { ClickStreamMessage } from '@wire/click-stream';
import type { EventTitle } from '@wire/events';

const { event_name, category, action, screen, uxCamScreen } = AnalyticsConstants;
const { on_click, on_view } = action;

/** Firebase and UXCam know the event by the same name. */
const named = (name: string, Action: string, pagename: string): Tracked => ({
  firebase: [name, { Category: category.events, Label: '', Action, pagename }],
  uxcamScreen: uxCamScreen.events,
  uxcam: name,
});

const viewed = (event: EventTitle, page: string, fields: ClickStreamMessage): Tracked['clickStream'] => [
  {
    uvoEventId: event.event_id,
    uvoEventTitle: event.uvoEventName,
    uvoEventStartDate: event.startDate,
    uvoEventEndDate: event.endDate,
    uvoEventCity: event.city,
    eventMode: event.uvoEventType,
    functionalityName: 'Events',
    actionType: 'Engagement',
    pageName: screen.event_detail,
    ...fields,
  },
  page,
  ClickStreamEventTypes.PageViewed,
];

export const eventReports = {
  card: {
    ...named(event_name.events_myevents, on_click, screen.events),
    uxcam: [event_name.events_myevents, { button: 'My Events' }],
  } satisfies Tracked,
  header: (event: EventTitle): Tracked => ({
    ...named(event_name.event_overview, on_view, screen.event_detail),
    clickStream: viewed(event, screen.events, { pageName: 'Home', sectionName: 'Event detail page' }),
  }),
  institutionsTab: (event: EventTitle): Tracked => ({
    ...named(event_name.event_universities_click, on_click, screen.event_detail),
    clickStream: viewed(event, screen.event_detail, { sectionName: 'Event detail page - university tab' }),
  }),
  qrTab: (event: EventTitle): Tracked => ({
    ...named(event_name.event_myqrcode, on_view, screen.event_detail),
    clickStream: viewed(event, screen.event_detail, { sectionName: 'Event detail page - My QR Code tab' }),
  }),
  institution: (event: EventTitle): Tracked => ({
    firebase: named(event_name.event_universities, on_view, screen.events).firebase,
    clickStream: viewed(event, screen.events, {
      sectionName: 'Event detail - University Tab',
      actionType: 'interaction',
    }),
  }),
  meetingLink: (event: EventTitle): Tracked => named(event.uvoEventType, on_click, screen.events),
};
