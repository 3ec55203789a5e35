import { eventDays, eventSpan } from './event-span';

it.each([
  ['2024-03-04', '2024-03-04', '4th Mar 2024'],
  ['2024-03-21', '2024-03-23', '21st - 23rd Mar 2024'],
  ['2024-03-30', '2024-04-02', '30th Mar - 2nd Apr 2024'],
  ['2024-12-30', '2025-01-02', '30th Dec 2024 - 2nd Jan 2025'],
  ['2024-03-04', '2024-04-04', '4th Mar - 4th Apr 2024'],
])('an event from %s to %s is on %s', (start, end, expected) => {
  expect(eventDays(`${start}T09:30:00`, `${end}T17:00:00`)).toBe(expected);
});

it('puts the hours first, and is empty for invalid dates', () => {
  expect(eventSpan('2024-03-04T09:30:00', '2024-03-04T17:00:00')).toBe('9:30am to 5:00pm, 4th Mar 2024');
  expect(eventSpan('soon', '')).toBe('');
});
