import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import type { Tracked } from '../../tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '../../tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '../../tracking/analytics/ux-cam-events';
import { local } from '../../base/storage/text-store';

const { event_name, category, action, screen, uxCamScreen } = AnalyticsConstants;
const { ButtonClicked, Video_Viewed, VideoPlayed, VideoAppeared } = ClickStreamEventTypes;

export const browseReport = (pageName: string): Tracked => ({
  clickStream: [
    {
      eventType: ButtonClicked,
      actionType: 'Interaction',
      CTATitle: 'Browse Upcoming Events',
      functionalityName: 'Events',
      pageName,
      sectionName: 'Discover Events',
    },
    screen.events,
    ButtonClicked,
  ],
});

export const videoReport: Tracked = {
  firebase: [
    event_name.events_explore_video,
    { Category: category.events, Label: '', Action: action.on_video_play, pagename: screen.events },
  ],
  uxcamScreen: uxCamScreen.events,
  uxcam: UxCamEvents.events_explore_video,
};

/** `percent` is undefined when the Back button closed the player. */
export function videoClosedReports(videoName: string, percent: number | undefined): Tracked[] {
  const isAdvertiser = local.get('isAdvertiserFlag') === 'true' ? 'Y' : 'N';
  const interaction = { actionType: 'Interaction', videoViewedPercentage: percent };
  return [
    {
      clickStream: [{ isAdvertiser, videoName, videoPercentageViewed: percent }, screen.events, Video_Viewed],
    },
    { clickStream: [interaction, screen.events, VideoPlayed] },
    { clickStream: [interaction, screen.events, VideoAppeared] },
  ];
}
