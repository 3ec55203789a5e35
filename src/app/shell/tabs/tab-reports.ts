import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';

const { event_name, category, screen, uxCamScreen } = AnalyticsConstants;
const bar = { Category: category.navigation, Label: '', pageName: screen.Bottom_Nav_Bar };

interface TabContext {
  studentId: string;
  studyLevel: string;
  studyLevelId: string;
}

/** What is reported when a tab comes into view. Tabs that are not listed report nothing. */
export const tabReports: Record<string, (context: TabContext) => Tracked[]> = {
  'course-list': () => [
    { uxcamScreen: uxCamScreen.search, uxcam: UxCamEvents.discover_search_icon_clicked },
    {
      firebase: [event_name.navigation_search, bar],
      uxcam: UxCamEvents.nav_search,
      clickStream: [{}, screen.navigation, ClickStreamEventTypes.PageFooterNavigationSearchClicked],
    },
  ],
  discover: () => [
    {
      firebase: [event_name.navigation_discover, bar],
      uxcam: UxCamEvents.nav_discover,
      clickStream: [{}, screen.navigation, ClickStreamEventTypes.PageFooterNavigationDiscoverClicked],
    },
  ],
  zipway: ({ studentId, studyLevel, studyLevelId }) => [
    {
      firebase: [event_name.navigation_tivrel, bar],
      uxcam: UxCamEvents.nav_zipway,
      clickStream: [{}, screen.navigation, ClickStreamEventTypes.PageFooterNavigationTivrelClicked],
    },
    {
      clickStream: [
        {
          userId: studentId,
          functionalityName: 'Tivrel',
          sectionName: screen.Bottom_Nav_Bar,
          actionType: 'Interaction',
          CTATitle: 'Tivrel',
          sourcePageName: screen.Bottom_Nav_Bar,
          studyLevel,
          studyLevelId,
        },
        screen.Bottom_Nav_Bar,
        ClickStreamEventTypes.TivrelIconClicked,
      ],
    },
  ],
  'my-journey': () => [
    {
      firebase: [event_name.navigation_progress, bar],
      uxcam: UxCamEvents.nav_progressTracker,
      clickStream: [{}, screen.navigation, ClickStreamEventTypes.PageFooterNavigationProgressClicked],
    },
  ],
  'my-apply': () => [
    {
      firebase: [
        event_name.navigation_apply,
        { Category: category.navigation, pageName: screen.Bottom_Nav_Bar },
      ],
      uxcamScreen: uxCamScreen.sam_apply_nav_tab,
      uxcam: UxCamEvents.navigation_apply,
      clickStream: [
        { pageName: uxCamScreen.sam_apply_nav_tab, actionType: 'Interaction', CTATitle: 'Apply' },
        screen.navigation,
        ClickStreamEventTypes.ButtonClicked,
      ],
    },
  ],
};
