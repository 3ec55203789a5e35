import { courseBackUrl } from './course-back';

const SELECTION = '/home/my-apply/apply-select-a-course';

it.each([
  [`${SELECTION};from=x`, true, '/home/discover', `${SELECTION};from=courseDetail`],
  ['/enquire-form', true, '/home/search?q=law', '/home/search?q=law'],
  ['/enquire-form', true, 'welcome', '/'],
  ['/enquire-form', true, 'null', null],
  ['/home/discover', false, '/home/search', null],
])(
  'coming from %s (offer refused: %s, before it: %s) leads to %s',
  (previousUrl, isAfterOfferFailure, urlBeforeOffer, url) => {
    expect(courseBackUrl({ previousUrl, isAfterOfferFailure, urlBeforeOffer })).toBe(url);
  },
);
