import type { Params } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { local } from '@app/core/base/storage/text-store';
import { paths } from '@app/core/base/routing/paths';
import { noteEnquirySource } from '@app/core/flows/verification/open-enquiry';
import type { ClickStreamMessage } from '@wire/click-stream';

const { event_name, category, screen, uxCamScreen, action, page_name } = AnalyticsConstants;

/** Entries that do more than open a page. */
export type MenuTask =
  'review' | 'settings' | 'website' | 'english-test' | 'invite' | 'log-out' | 'share-shortlist' | 'documents';

interface MenuRow {
  /** An entry belongs to the first row whose text is part of its name. */
  contains: string;
  reports?: Tracked[];
  /** Stores what the target page needs. */
  prepare?: () => void;
  task?: MenuTask;
  path?: string;
  queryParams?: Params;
}

const menuEvent = (name: string): Tracked => ({
  firebase: [name, { Category: category.menu, Label: '', pageName: screen.menu }],
});
const podEvent = (
  name: string,
  Category: string = category.Hamburger_Revamp,
  Action: string = action.on_click,
): Tracked => ({ firebase: [name, { Category, Label: '', Action, pagename: screen.menu }] });
const uxCam = (button: string): Tracked => ({
  uxcamScreen: uxCamScreen.menu,
  uxcam: [UxCamEvents.menuButtonClicked, { button }],
});
const stream = (eventType: string, record: ClickStreamMessage = {}, page: string = screen.menu): Tracked => ({
  clickStream: [record, page, eventType],
});

const { ButtonClicked } = ClickStreamEventTypes;
const Interaction = { actionType: 'Interaction' };

export const settingsReports: Tracked[] = [
  menuEvent(event_name.manage_accounts),
  stream(ClickStreamEventTypes.MenuProfileEditClicked),
];

const ROWS: MenuRow[] = [
  {
    contains: 'Uvo offers',
    reports: [
      stream(
        ButtonClicked,
        {
          ...Interaction,
          CTATitle: 'Uvo Rewards',
          functionalityName: 'Rewards',
          pageName: page_name.hamburger_page,
          sectionName: 'Do more',
        },
        screen.uvo_rewards,
      ),
      menuEvent(event_name.uvo_rewards),
      { screen: screen.uvo_rewards },
    ],
    path: paths.rewards,
    queryParams: { type: 'uvo-reward' },
  },
  {
    contains: 'On arrival support',
    prepare: () => local.set('flagUpdatePhNo', true),
    reports: [
      menuEvent(event_name.menu_kestrin_and_zesora),
      stream(ClickStreamEventTypes.MenuKestrinAndZesoraClicked, {
        ...Interaction,
        CTATitle: 'Zesora',
        functionalityName: 'Zesora',
        pageName: screen.menu,
        sectionName: 'Zesora',
      }),
      uxCam('Zesora'),
    ],
    path: paths.rewards,
  },
  {
    contains: 'Recently Viewed',
    reports: [podEvent(event_name.recently_viewed_clicks, category.Recently_viewed)],
    path: paths.courseList,
    queryParams: { moduleToload: 'Recently Viewed' },
  },
  {
    contains: 'Events',
    reports: [
      podEvent(event_name.hm_events),
      stream(ButtonClicked, {
        ...Interaction,
        CTATitle: 'Events',
        functionalityName: 'Events',
        pageName: screen.menu,
        sectionName: 'Events from menu',
      }),
      uxCam('Events'),
    ],
    path: paths.events,
    queryParams: { type: 'eventsListing' },
  },
  {
    contains: 'Review',
    reports: [
      menuEvent(event_name.menu_review),
      stream(ClickStreamEventTypes.MenuReviewClicked),
      uxCam('Review Pathora app'),
    ],
    task: 'review',
  },
  {
    contains: 'Accounts',
    reports: [
      menuEvent(event_name.manage_accounts),
      uxCam('Manage Account'),
      stream(ClickStreamEventTypes.ManageAccount),
    ],
    task: 'settings',
  },
  {
    contains: 'Uvo website',
    reports: [
      menuEvent(event_name.menu_uvo_website),
      stream(ClickStreamEventTypes.MenuUVOWebsiteClicked),
      uxCam('Uvo Website'),
    ],
    task: 'website',
  },
  {
    contains: 'Tanvo',
    reports: [
      menuEvent(event_name.menu_tanvo),
      stream(ClickStreamEventTypes.MenuTANVOClicked),
      uxCam('Uvo Tanvo'),
    ],
    task: 'english-test',
  },
  { contains: 'Refer', task: 'invite' },
  { contains: 'log out', task: 'log-out' },
  {
    contains: 'Share your shortlists',
    reports: [
      menuEvent(event_name.menu_share_short_list),
      stream(ClickStreamEventTypes.MenuShareShortListClicked),
      uxCam('Share shortlists'),
    ],
    task: 'share-shortlist',
    path: paths.shortlist,
    queryParams: { enableShare: 'true' },
  },
  {
    contains: 'Shortlist',
    reports: [podEvent(event_name.hm_shortlist_pod)],
    path: paths.shortlist,
  },
  {
    contains: 'History',
    reports: [podEvent(event_name.hm_history_pod)],
    path: paths.courseList,
    queryParams: { moduleToload: 'Recently Viewed' },
  },
  {
    contains: 'Study',
    reports: [podEvent(event_name.hm_preferences_pod)],
    path: paths.profile,
    queryParams: { tabToLoad: 'interests' },
  },
  { contains: 'Documents', reports: [podEvent(event_name.hm_documents_pod)], task: 'documents' },
  { contains: 'Courses', reports: [podEvent(event_name.hm_courses)], path: paths.courseList },
  {
    contains: 'Institutions',
    reports: [podEvent(event_name.hm_institutions)],
    path: paths.courseList,
    queryParams: { param: 'fromMenu' },
  },
  {
    contains: 'Scholarships',
    reports: [
      stream(ButtonClicked, {
        ...Interaction,
        CTATitle: 'Scholarships',
        functionalityName: 'Scholarships',
        pageName: screen.menu,
        sectionName: 'Scholarships from menu',
      }),
      podEvent(event_name.hm_scholarship, category.Schorship_pod_click, action.clicks),
    ],
    path: paths.scholarships,
  },
  {
    contains: 'Speak to a counsellor',
    prepare: () => noteEnquirySource('new_hamburger'),
    path: paths.enquiry,
    queryParams: { pageType: 'menu' },
  },
];

/** The names come from the backend's layout; an unknown name does nothing. */
export function menuRow(name: string): MenuRow | undefined {
  return ROWS.find(({ contains }) => name.includes(contains));
}
