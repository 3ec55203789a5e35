import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { local } from '@app/core/base/storage/text-store';

const { event_name, category, action, screen, uxCamScreen } = AnalyticsConstants;
const { ButtonClicked, Video_Viewed, VideoPlayed, VideoAppeared } = ClickStreamEventTypes;

export const browseReport: Tracked = {
  clickStream: [
    {
      eventType: ButtonClicked,
      actionType: 'Interaction',
      CTATitle: 'Browse Upcoming Events',
      functionalityName: 'Events',
      pageName: 'Home page',
      sectionName: 'Discover Events',
    },
    screen.events,
    ButtonClicked,
  ],
};

export const videoReport: Tracked = {
  firebase: [
    event_name.events_explore_video,
    { Category: category.events, Label: '', Action: action.on_video_play, pagename: screen.events },
  ],
  uxcamScreen: uxCamScreen.events,
  uxcam: UxCamEvents.events_explore_video,
};

/** The player does not report how much of the video was watched. */
export const videoClosedReports = (videoName: string): Tracked[] => [
  {
    clickStream: [
      { isAdvertiser: local.get('isAdvertiserFlag') === 'true' ? 'Y' : 'N', videoName },
      screen.events,
      Video_Viewed,
    ],
  },
  { clickStream: [{ actionType: 'Interaction' }, screen.events, VideoPlayed] },
  { clickStream: [{ actionType: 'Interaction' }, screen.events, VideoAppeared] },
];
