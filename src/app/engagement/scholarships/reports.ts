import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes as types } from '@app/core/tracking/analytics/click-stream-event-types';
import type { ClickStreamMessage } from '@wire/click-stream';

const { event_name, category, action, screen } = AnalyticsConstants;
const functionalityName = 'Scholarship';

const firebase = (name: string, Category: string, Action: string = action.clicks): Tracked['firebase'] => [
  name,
  { Category, Label: '', Action },
];

/** Firebase event names may not hold spaces or hyphens. */
const underscored = (text: string): string => text.replace(/[ -]/g, '_');

export const listReports = {
  opened: {
    screen: 'Scholarship-list',
    clickStream: [
      { pageName: 'Scholarship Listing page', functionalityName },
      screen.Scholarship_list,
      types.ScholarshipListingPageViewed,
    ],
  } satisfies Tracked,
  card: (scholarshipID: string): Tracked => ({
    firebase: firebase(event_name.scholarship_pod_click, category.Schorship_pod_click, action.on_click),
    clickStream: [
      { functionalityName, scholarshipID },
      screen.Scholarship_list,
      types.ScholarshipTileClicked,
    ],
  }),
  advice: {
    firebase: [
      event_name.get_expert_advice,
      { Category: category.DMS, Label: '', Action: action.on_click, pagename: 'scholarship' },
    ],
  } satisfies Tracked,
};

/** The reports of the details page about the scholarship in view. */
export function detailReports(scholarshipID: string | undefined) {
  const pageName = screen.Scholarship_overview_page;
  const stream = (type: string, fields: ClickStreamMessage = {}): Tracked['clickStream'] => [
    { pageName, functionalityName, scholarshipID, actionType: 'Interaction', ...fields },
    pageName,
    type,
  ];
  return {
    back: (): Tracked => ({
      firebase: firebase(event_name.schl_back_btn, category.back_button),
      clickStream: stream(types.ScholarshipOverviewPageViewed),
    }),
    institution: (CTATitle: string): Tracked => ({
      firebase: firebase(event_name.schl_university_link_click, category.University_name_link_clicks),
      clickStream: stream(types.ScholarshipOverviewPageViewed, {
        sectionName: 'Scholarship title',
        CTATitle,
      }),
    }),
    link: (CTATitle: string): Tracked => ({
      firebase: firebase(
        `schl_links_${underscored(CTATitle)}`,
        category.Links_available_in_the_more_sections,
      ),
      clickStream: stream(types.ButtonClicked, { sectionName: 'More Info', CTATitle }),
    }),
    section: (name: string): Tracked => ({
      firebase: firebase(`schl_accord_${underscored(name)}`, category.Scholarship_Accordion_clicks),
      clickStream: stream(types.PageViewed, { sectionName: name, CTATitle: name }),
    }),
    viewAll: (): Tracked => ({ clickStream: stream(types.ButtonClicked, { CTATitle: 'View all' }) }),
    enquire: (): Tracked => ({
      firebase: firebase(event_name.sch_cta_Enquire, category.CTA_Clicks_from_detail_page),
      clickStream: stream(types.CallBackFormClicked),
    }),
    share: (): Tracked => ({
      firebase: firebase(event_name.scholarship_share_open, category.scholarship_Share, action.on_click),
      clickStream: stream(types.shareScholarship, { actionType: 'ButtonClicked' }),
    }),
  };
}
