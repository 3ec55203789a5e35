import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';

const { screen, event_name, category } = AnalyticsConstants;

export const profileReports = {
  opened: { screen: screen.profile },
  documentsTab: {
    uxcam: [UxCamEvents.doc_manager, { doc_manager: 'Document List' }],
    clickStream: [
      { functionalityName: 'DocManager', actionType: 'Engagement', pageName: 'Your Documents' },
      'Your Documents',
      ClickStreamEventTypes.PageViewed,
    ],
  },
  expertAdvice: {
    firebase: [
      event_name.get_expert_advice,
      { Category: category.DMS, Label: '', Action: 'on click', pagename: 'Hamburger menu' },
    ],
  },
  detailsSaved: { clickStream: [{}, screen.profile, ClickStreamEventTypes.Profile_Viewed] },
  forgetMe: {
    firebase: [event_name.profile_forgetme, { Category: category.profile, pageName: screen.profile }],
    uxcam: UxCamEvents.profile_forgetme,
    clickStream: [
      {
        CTATitle: 'Forget Me',
        functionalityName: 'User account deletion',
        actionType: 'Interaction',
        pageName: screen.profile,
        sectionName: 'Account settings',
      },
      'Forget me',
      ClickStreamEventTypes.ButtonClicked,
    ],
  },
  passwordSave: { screen: screen.updatePwd },
} satisfies Record<string, Tracked>;
