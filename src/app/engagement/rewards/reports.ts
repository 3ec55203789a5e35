import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import type { RewardOffer } from '@wire/rewards';
import type { RewardsSection } from './reward-rules';

const { event_name, category, action, screen, uxCamScreen } = AnalyticsConstants;
const { ButtonClicked, CloseClicked, PageViewed } = ClickStreamEventTypes;
const Action = action.on_click;
const UVO_HOME = 'Uvo Rewards home page';
const UVO_DETAIL = 'Offer detail screen';

const actionTypeOf = (type: string) => (type === PageViewed ? 'Engagement' : 'Interaction');

const uvo = (event: string, type: string, pageName: string, CTATitle?: string): Tracked => ({
  firebase: [event, { Category: '', Label: '', pageName: screen.uvo_rewards }],
  clickStream: [
    { CTATitle, functionalityName: 'Rewards', actionType: actionTypeOf(type), pageName },
    screen.uvo_rewards,
    type,
  ],
});

export const uvoReports = {
  opened: {
    ...uvo(event_name.uvo_reward_view, PageViewed, UVO_HOME),
    uxcam: [UxCamEvents.UVO_Rewards, { pageName: 'uvo rewards' }],
  } satisfies Tracked,
  back: uvo(event_name.uvo_reward_back, ButtonClicked, UVO_HOME, 'Back icon'),
  card: (offer: RewardOffer): Tracked => ({
    ...uvo(event_name.uvo_reward_get_reward, ButtonClicked, UVO_HOME, offer.getRewardLabel),
    firebase: [event_name.uvo_reward_get_reward, { Action, pageName: screen.uvo_rewards }],
  }),
  confirmed: (offer: RewardOffer) =>
    uvo(event_name.uvo_reward_detail_confirm, ButtonClicked, UVO_DETAIL, offer.ctaLabel),
  closed: uvo(event_name.uvo_reward_detail_close, CloseClicked, UVO_DETAIL, 'Close icon'),
};

const inSection = (
  section: string,
  type: string,
  fields: { CTATitle?: string; sectionName?: string } = {},
): Tracked['clickStream'] => [
  {
    functionalityName: 'Zesora',
    actionType: actionTypeOf(type),
    pageName: section,
    sectionName: section,
    ...fields,
  },
  section,
  type,
];
const clicked = (event: string): Tracked['firebase'] => [event, { Category: '', Action, pageName: '' }];
const aboutOffer = (event: string, offer: RewardOffer): Tracked['firebase'] => [
  event,
  { Category: category.zesoraRewards, Label: offer.offerTitle, pageName: screen.ZesoraRewards },
];

const TAB_EVENTS: Record<RewardsSection, Tracked['firebase']> = {
  Community: clicked(event_name.zesora_community),
  Events: clicked(event_name.zesora_events),
  Rewards: [
    event_name.zesora_rewards,
    { Category: category.zesora_rewards, Action, pageName: screen.ZesoraRewards },
  ],
};
const CARD_EVENTS: Partial<Record<RewardsSection, Tracked['firebase']>> = {
  Community: clicked(event_name.zesora_community_findout),
  Events: clicked(event_name.zesora_events_moreinfo),
};

export const zesoraReports = {
  notification: (isInbox: boolean): Tracked => ({
    firebase: [
      isInbox ? 'zesora_rewards_inbox_notification' : 'zesora_rewards_push_notification',
      { Category: 'Notification', Label: 'notification push open', pageName: 'Notification' },
    ],
  }),
  tab: (section: RewardsSection): Tracked => ({
    firebase: TAB_EVENTS[section],
    clickStream: inSection(section, PageViewed, { sectionName: '' }),
  }),
  card: (section: RewardsSection, offer: RewardOffer): Tracked[] => [
    { firebase: CARD_EVENTS[section] },
    {
      firebase: aboutOffer(event_name.zesora_rewards_getrewards, offer),
      clickStream: inSection(section, ButtonClicked, { CTATitle: offer.getRewardLabel }),
    },
  ],
  phonePrompt: {
    firebase: [
      event_name.update_phno_zesora_initiate,
      { Category: category.zesoraRewards, Label: '', Action, pagename: screen.ZesoraRewards },
    ],
  } satisfies Tracked,
  popupOpened: (section: RewardsSection): Tracked => ({ clickStream: inSection(section, PageViewed) }),
  confirmed: (section: RewardsSection, offer: RewardOffer): Tracked => ({
    firebase: aboutOffer(event_name.zesora_rewards_confirmation, offer),
    clickStream: inSection(section, ButtonClicked, { CTATitle: offer.ctaLabel }),
  }),
};

const CTA_EVENTS = new Map([
  ['Join now', event_name.zesora_community_joinnow],
  ['Check events', event_name.zesora_events_check],
]);

/** Sent in both variants. */
export const offerReports = {
  listCreated: {
    firebase: TAB_EVENTS.Community,
    clickStream: inSection('Community', PageViewed),
    uxcam: UxCamEvents.zesora_rewards,
  } satisfies Tracked,
  ctaLabel: ({ ctaLabel = '' }: RewardOffer): Tracked => {
    const event = CTA_EVENTS.get(ctaLabel);
    return event ? { firebase: [event, { Action, pageName: screen.ZesoraRewards }] } : {};
  },
  openedInApp: {
    uxcamScreen: uxCamScreen.zesora_rewards,
    uxcam: [UxCamEvents.zesora_rewards, { button: 'confirm and Get Reward' }],
  } satisfies Tracked,
};
