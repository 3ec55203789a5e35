import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';

const { category, action, screen, uxCamScreen } = AnalyticsConstants;

const pageViewed = (name: string): Tracked => ({
  clickStream: [
    { actionType: 'Interaction', eventType: `${name}_PageViewed`, sourcePageName: screen.home_screen },
    screen.home_screen,
    `${name}_PageViewed`,
  ],
});

export const iconReport = (name: string): Tracked => ({
  ...pageViewed(name),
  firebase: [
    `quick_access_${name.replace(/[\s-]/g, '_')}`,
    {
      Category: category.Quick_access_icons_in_Home_screen,
      Label: '',
      Action: action.on_click,
      pagename: screen.home,
    },
  ],
});

export const scholarshipReport = (name: string): Tracked => ({
  ...pageViewed(name),
  firebase: [
    'scholarship_icon',
    { Category: '', Label: '', Action: 'on_click', pagename: screen.home_screen },
  ],
  uxcam: ['quick_access_scholarship', { button: 'scholarship_quick_link', pagename: screen.home_screen }],
});

export const ambassadorReport = (studyLevel: string | undefined, subjectName: string): Tracked => ({
  firebase: [
    'quick_access_ambassador',
    {
      Category: 'chat_feature_institution',
      Label: '',
      Action: 'Pod_click',
      pagename: screen.home_screen,
    },
  ],
  uxcamScreen: uxCamScreen.Ask_an_Ambassador_quick_link,
  uxcam: [
    'quick_access_ambassador',
    { button: uxCamScreen.Ask_an_Ambassador_quick_link, pagename: screen.home_screen },
  ],
  clickStream: [
    {
      pageName: screen.home_screen,
      functionalityName: 'Peer to Peer',
      actionType: 'Interaction',
      CTATitle: 'Ask a Student',
      sourcePageName: screen.home_screen,
      studyLevel,
      subjectName,
    },
    screen.home_screen,
    'ButtonClicked',
  ],
});
