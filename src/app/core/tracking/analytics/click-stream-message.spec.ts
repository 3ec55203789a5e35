import { clickStreamMessage, withoutEmail } from './click-stream-message';

const message = (record: object, eventType = ' ') =>
  clickStreamMessage({
    user: { studentId: 'S1' },
    page: { pageName: 'Home' },
    record,
    stamp: { eventType, eventTime: '05-03-2024 14:07:07.7' },
  });

it('lets the record override the page, and the event’s own fields override both', () => {
  const record = { pageName: 'home Nav Tab', eventTime: 'never', isAdvertiser: 'Y' };
  expect(message(record, 'Search-Clicked')).toMatchObject({
    pageName: 'home Nav Tab',
    eventType: 'Search-Clicked',
    eventTime: '05-03-2024 14:07:07.7',
    isAdvertiser: 'Y',
  });
});

it('sends only what has a value', () => {
  expect(message({ sectionName: '', articleTopic: [], CTATitle: undefined, searchKeyword: ' ' })).toEqual({
    studentId: 'S1',
    pageName: 'Home',
    eventTime: '05-03-2024 14:07:07.7',
    userloggedIn: 'N',
    isAdvertiser: 'N',
    isMobileUser: 'Y',
  });
});

it('never sends an e-mail in a URL', () => {
  expect(withoutEmail('/home/search?email=a@example.com&x=1')).toBe('/home/search?');
  expect(withoutEmail(null)).toBe(' ');
});
