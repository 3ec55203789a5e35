/*
 * Holds the sample events that the event components search and list. They are built once, when the
 * module loads, with dates counted from that day, so a long-running process keeps the dates of its
 * start. The institutions come from the course catalogue, either one country's or the whole list.
 * The four events differ on purpose in venue, rooms, institutions and time, which gives each
 * branch of the components a case.
 */
import { type Institution, institutions } from '../courses/catalogue';
import { daysAgo } from '../days';

export interface SampleEvent {
  id: string;
  name: string;
  type: 'Physical Event' | 'Hybrid Event' | 'Virtual Event' | 'Webinar Event';
  picture: string;
  /**
   * Both are ISO timestamps in UTC. The end decides whether the event counts as completed.
   */
  dates: [start: string, end: string];
  about: string;
  /**
   * Missing for an event that is held online only; readers then fall back to an empty text or
   * leave out the venue.
   */
  venue?: { name: string; street: string; district: string; city: string };
  /** The titles of the online rooms; empty until their links are out. */
  rooms: string[];
  institutions: Institution[];
  /** The institutions are known, but not announced yet. */
  unpublished?: true;
}

/** An event so many days from now; the hours are in UTC. */
function hours(daysFromNow: number, start: string, end: string): [string, string] {
  // The first ten characters of the ISO text are the UTC date, to which the fixed hours are
  // joined. Start and end therefore fall on the same day.
  const day = daysAgo(-daysFromNow).toISOString().slice(0, 10);
  return [`${day}T${start}:00Z`, `${day}T${end}:00Z`];
}

/** The year of the next 30 December that is at least four weeks away. */
const fairYear = daysAgo(-29).getFullYear();
/**
 * Gives an empty list for a country without institutions.
 */
const inCountry = (code: string) => institutions.filter(({ country }) => country === code);

export const events: SampleEvent[] = [
  {
    id: 'E1',
    name: 'Study in Ireland open day',
    type: 'Physical Event',
    picture: 'event-open-day',
    dates: hours(5, '09:30', '16:00'),
    about:
      '<p>Talk to admissions staff from Ireland about courses, fees and the two-year graduate visa.</p><p>Bring your transcripts: some institutions make offers on the day.</p>',
    venue: { name: 'Harbour Hall', street: '14 Marine Drive', district: 'Nariman Point', city: 'Mumbai' },
    rooms: [],
    institutions: inCountry('IE'),
  },
  {
    id: 'E2',
    name: 'Meet a student from New Zealand',
    type: 'Webinar Event',
    picture: 'event-online',
    dates: hours(12, '12:30', '13:30'),
    about:
      '<p>Three students tell how they found a flat, a part-time job and friends in their first term. There is half an hour for your questions.</p>',
    rooms: [],
    institutions: inCountry('NZ'),
    unpublished: true,
  },
  {
    id: 'E3',
    name: 'New Year study fair',
    type: 'Hybrid Event',
    picture: 'event-fair',
    dates: [`${fairYear}-12-30T04:30:00Z`, `${fairYear + 1}-01-02T11:30:00Z`],
    about:
      '<p>Our largest fair, with institutions from six countries. Come to the hall or join the talks from home.</p><p>See the <a href="https://events.example.com/new-year-fair">programme</a> before you come.</p>',
    venue: { name: 'City Arena', street: '2 Stadium Road', district: 'Pragati Vihar', city: 'Delhi' },
    rooms: ['Main stage', 'Visa questions'],
    institutions,
  },
  {
    id: 'E4',
    name: 'How scholarships are won',
    type: 'Virtual Event',
    picture: 'event-talk',
    dates: hours(-20, '11:00', '12:30'),
    about:
      '<p>A former selection panel member goes through two essays, one that won and one that did not.</p>',
    rooms: ['Recording of the talk'],
    institutions: [],
  },
];
