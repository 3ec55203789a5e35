import type { EventTitle } from '@wire/events';
import { eventFacts, overviewBlocks, placeLine } from './event-rules';

const event = (changes: Partial<EventTitle>): EventTitle => ({
  event_id: 'E1',
  uvoEventName: 'Study fair',
  uvoEventType: 'Physical Event',
  startDate: '2024-03-05T09:00:00',
  endDate: '2024-03-07T17:00:00',
  venue_name: 'City Arena',
  participating_university_count: 0,
  ...changes,
});
const SPAN = '9:00am to 5:00pm, 5th - 7th Mar 2024';

it.each<[Partial<EventTitle>, string[]]>([
  [{}, [SPAN, 'City Arena']],
  [{ uvoEventType: 'Webinar Event' }, [SPAN]],
  [{ startDate: null as unknown as string }, ['City Arena']],
  [
    { uvoEventType: 'Hybrid Event', participating_university_count: 12 },
    [
      '5th - 7th Mar 2024',
      'Physical Event (9:00am to 5:00pm)\nCity Arena',
      'Virtual Event',
      '12 Participating Institutions',
    ],
  ],
  [
    { uvoEventType: 'Hybrid Event', startDate: 'soon', venue_name: undefined },
    ['Physical Event', 'Virtual Event'],
  ],
])('lists the facts of %o', (changes, lines) => {
  expect(eventFacts(event(changes)).map(({ text }) => text)).toEqual(lines);
});

it.each([
  ['Delhi', 'India', 'Delhi, India | Physical Event'],
  ['', 'India', 'India | Physical Event'],
  [undefined, undefined, 'Physical Event'],
])('names the place for city %s and country %s', (city, country, line) => {
  expect(placeLine(event({ city, country }))).toBe(line);
});

it.each([
  ['Physical Event', 'About the event', 'Text', ['venue', 'about']],
  ['Hybrid Event', 'About the event', 'Text', ['venue', 'about', 'join']],
  ['Webinar Event', 'About the event', '', ['join']],
  ['Virtual Event', 'All about it', 'Text', ['join']],
])('picks the blocks of a %s whose section "%s" says "%s"', (type, tabName, description, shown) => {
  const blocks = overviewBlocks(
    [{ tabName, description }, { tabName: 'Venue' }, { tabName: 'Join the event' }],
    type,
  );
  expect(Object.entries(blocks).flatMap(([name, block]) => (block ? [name] : []))).toEqual(shown);
});
