import { activityDate, enquiryTime, eventTime, fileTime } from './date-texts';

const evening = new Date('2024-03-05T19:07:04Z');

it.each([
  ['an event', eventTime, '05-03-2024 19:07:04.4'],
  ['an activity', activityDate, '2024-3-5 19:7:4'],
  ['a file', fileTime, '202403051907044'],
])('writes the time of %s in UTC', (_, write, expected) => {
  expect(write(evening)).toBe(expected);
});

it('writes the time of an enquiry in local 12-hour time', () => {
  expect(enquiryTime(new Date(2024, 11, 31, 23, 59, 45))).toBe('31-12-2024 11:59:45.45');
});
