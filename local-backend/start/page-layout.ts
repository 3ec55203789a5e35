import { profileLayout } from '../profile/layout';
import type { PageLayout } from '../../src/wire/component-data';
import { applyLayout } from '../documents/layout';
import { chatLayout } from '../chat/layout';
import { contentLayouts } from '../content/page-layouts';
import { engagementLayouts } from '../engagement/layout';
import { searchLayout } from '../search/layout';
import { trackerLayout } from '../tracker/layout';
import { type Module, page } from './layout-entry';

const events: Module = [
  'app-module-events',
  [
    'about-events',
    'About',
    {
      title: 'About our events',
      subTitle: 'Meet universities',
      description: 'Fairs and webinars all year.',
      thumbnailUrl: 'assets/scenes/event-talk.svg',
      videoUrl: '/samples/about-events.webm',
    },
  ],
  ['my-events', 'Events'],
  [
    'discover-events',
    'Discover',
    {
      title: 'Discover events',
      subTitle: 'More events near you',
      description: 'See what is coming up.',
      imageUrl: 'assets/scenes/event-fair.svg',
      ctaLabel: 'Browse events',
      ctaUrl: 'https://events.example.com',
    },
  ],
];

/** Which widgets each page shows. The names are the ones that the app's registries know. */
export const pageLayout: PageLayout = [
  page(
    'home',
    ['app-module-nba-banner', ['title', 'Next step']],
    [
      'app-module-content-hub',
      ['i1', 'Uvo events'],
      ['i2', 'Institutions'],
      ['i3', 'Ask a student'],
      ['i4', 'Scholarships'],
      ['i5', 'My documents'],
      ['i6', 'Speak to a counsellor'],
      ['i7', 'On-arrival rewards'],
    ],
    [
      'app-module-courses',
      ['dynamic-course-component', 'Courses for you', { 'api-name': 'RECOMMENDATION_ENGINE' }],
    ],
    events,
    ['app-module-article', ['nba-guidance-component', 'Guidance for you']],
    ['app-module', ['scholarship', 'Popular scholarships']],
    ['app-module-notification', ['notification', 'Notifications']],
  ),
  applyLayout,
  trackerLayout,
  chatLayout,
  page('discover', ['app-module-courses', ['dynamic-course-component', 'Courses']]),
  ...contentLayouts,
  ...searchLayout,
  page('event-listing', events),
  ...engagementLayouts,
  page(
    'hamburger',
    [
      'app-module-features',
      ['shortlist', 'Shortlist'],
      ['history', 'History'],
      ['study-profile', 'Study profile'],
      ['documents', 'Documents'],
      ['track-progress', 'Track Progress'],
    ],
    [
      'app-module-student-resources',
      ['courses', 'Courses'],
      ['institutions', 'Institutions'],
      ['articles', 'Articles'],
      ['videos', 'Videos'],
      ['scholarships', 'Scholarships'],
      ['events', 'Events'],
    ],
    [
      'app-module-for-you',
      ['offers', 'Exclusive Uvo offers'],
      ['arrival', 'On arrival support'],
      ['counsellor', 'Speak to a counsellor'],
      ['share', 'Share your shortlists'],
    ],
    [
      'app-module-reference',
      ['tanvo', 'Tanvo by Uvo app'],
      ['website', 'Uvo website'],
      ['office', 'Find Uvo office'],
      ['review', 'Review'],
      ['refer', 'Refer a friend'],
      ['help', 'Help'],
    ],
  ),
  ...profileLayout,
];
