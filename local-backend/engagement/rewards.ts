/*
 * Serves the two rewards pages from one fixed list of offers. A handler passes its request to
 * offersPage, which picks the rows of the page and lets offerOf turn each into its wire form, with
 * a logo drawn by logoOf. Both pages thus show the same offers and differ in their heading and in
 * the fields around the list. The Zesora page adds two cards, built by offerOf as well but kept
 * out of the paging.
 */
import { MicroComponentRequest } from '../../src/wire/component-data';
import { KestrinRewards, type RewardOffer, RewardsTitle, UvoRewards } from '../../src/wire/rewards';
import { pictureOf } from '../content/library';
import { component, onPages, pageOf } from '../operation';

const MODULE = 'app-module-kestrin-rewards';

/**
 * The order of the columns matters, because offerOf takes a row apart by position. Without a link,
 * the address is made from the partner's name.
 */
type Row = [partner: string, title: string, picture: string, text: string, link?: string];

/** All partners are invented. */
// prettier-ignore
const OFFERS: Row[] = [
  ['Wattle Mobile', 'A free SIM card with 40 GB', 'subject-computing', 'It waits for you at the airport. The first month is free.'],
  ['Southern Cross Savings', 'A bank account without fees', 'money', 'Open it before you fly and get A$50 with your first deposit.'],
  ['Nest Rooms', 'Your first week of rent for free', 'housing', 'On any furnished room that you book for six months or more.'],
  ['Tanvo', 'A free English practice test', 'tests', 'Take a full test in the Tanvo app and get your score at once.', 'https://tanvo-example.go.link/practice'],
  ['Bluegum Air', '10 kg of extra luggage', 'travel', 'On one-way student fares to any Australian city.'],
  ['Harbour Health', 'A month of health cover for free', 'health', 'When you buy student cover for the length of your visa.'],
  ['Second Chapter', '20% off used textbooks', 'subject-education', 'Sell them back at the end of the term for half of what you paid.'],
  ['Swift Remit', 'Three transfers without fees', 'scholarships', 'For tuition and rent, in more than 30 currencies.'],
  ['Door to Dorm', 'Half-price airport pick-up', 'visas', 'A driver meets you at arrivals, also at night.'],
  ['Pixel Depot', '12% off laptops', 'subject-engineering', 'Show your offer letter in the shop or upload it online.'],
  ['First Shift', 'A free CV review', 'applying', 'A recruiter helps you apply for your first part-time job.'],
  ['Green Crate', 'A$30 off your first groceries', 'subject-science', 'Delivered to your door on orders of A$60 or more.'],
  ['Laneway Cinemas', 'Two tickets for the price of one', 'subject-arts', 'From Monday to Thursday during your first term.'],
  ['Fair Lease', 'A free check of your rental contract', 'subject-law', 'A tenancy adviser replies within two working days.'],
];

function logoOf(partner: string): string {
  // The hue follows from the length of the name, so a partner keeps its colour: Tanvo has 5
  // letters and gets 235, while Wattle Mobile has 13 characters and gets 611, which CSS treats as
  // 251.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><circle cx="32" cy="32" r="30" fill="hsl(${partner.length * 47} 55% 32%)"/><text x="32" y="43" font-family="sans-serif" font-size="30" font-weight="700" text-anchor="middle" fill="#fff">${partner.charAt(0)}</text></svg>`;
  // The encoding is needed because a bare # in the fill colour would start the fragment of the
  // address and cut the image off.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

/**
 * The fallback address is the partner's name in lower case with hyphens: Door to Dorm becomes
 * door-to-dorm. Renaming a partner therefore changes its link, and its logo too.
 */
const offerOf = ([partner, title, picture, text, link]: Row, origin: string): RewardOffer => ({
  offerBanner: pictureOf({ picture }, origin),
  companyLogo: logoOf(partner),
  offerTitle: title,
  getRewardLabel: 'Get reward',
  ctaLabel: 'Confirm and get reward',
  ctaUrl: link ?? `https://offers.example.com/${partner.toLowerCase().replaceAll(' ', '-')}`,
  offerDescription: {
    content: `<p>${text}</p><p>Offered by <b>${partner}</b> to Uvo students. <a href="https://offers.example.com/terms">Terms apply</a>.</p>`,
  },
});

/**
 * Paging works on the raw rows, so banners and logos are made just for the offers of the requested
 * page.
 */
function offersPage({ key_attributes }: MicroComponentRequest, origin: string) {
  const { entries, pages } = pageOf(OFFERS, key_attributes);
  return { offers: entries.map((row) => offerOf(row, origin)), totalNumberofPages: pages };
}

/**
 * Has the shape of an offer so that offerOf can build the card. The handler then replaces the
 * button labels, which do not suit a community.
 */
const COMMUNITY: Row = [
  'Zesora Community',
  'Meet students in your new city',
  'event-talk',
  'Find flatmates, study groups and answers from students who arrived before you.',
];
const EVENTS: Row = [
  'Zesora Events',
  'Welcome week: tours, picnics and talks',
  'event-open-day',
  'Free events in every city during the first month of each term.',
];

/**
 * The labels of the two cards come after the spread of offerOf, since the later value wins. The
 * other way round, both cards would say "Get reward".
 */
export const rewardComponents = [
  onPages(
    ['zesora-rewards', 'uvo-rewards'],
    component('app-module-header', 'title', MicroComponentRequest, RewardsTitle, ({ body }) => ({
      headerTitle: body.page_name === 'uvo-rewards' ? 'Exclusive Uvo offers' : 'Zesora rewards',
    })),
  ),
  component(MODULE, 'kestrin-rewards', MicroComponentRequest, KestrinRewards, ({ body, origin }) => ({
    ...offersPage(body, origin),
    community_coupon_list: {
      ...offerOf(COMMUNITY, origin),
      getRewardLabel: 'Find out more',
      ctaLabel: 'Join now',
    },
    events_coupon_list: { ...offerOf(EVENTS, origin), getRewardLabel: 'More info', ctaLabel: 'Check events' },
  })),
  component(MODULE, 'uvo-rewards', MicroComponentRequest, UvoRewards, ({ body, origin }) => ({
    ...offersPage(body, origin),
    tanvo_app_present: true,
  })),
];
