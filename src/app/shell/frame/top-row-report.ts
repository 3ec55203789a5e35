import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';

const { screen, category, action, page_name } = AnalyticsConstants;

/** The analytics events for a tap in the home page's top row. */
export function topRowReport(CTATitle: string, eventType: string, event: string): Tracked {
  return {
    clickStream: [
      { pageName: 'home Nav Tab', actionType: 'Interaction', CTATitle },
      screen.home_screen,
      eventType,
    ],
    firebase: [
      event,
      {
        Category: category.homescreen_header,
        pagename: page_name.home_page,
        Action: action.on_click,
        Label: '',
      },
    ],
  };
}
