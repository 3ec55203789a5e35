/*
 * Fills a student's chat list with conversations in different states, dated relative to today.
 * Each one is started through conversationWith, which also writes the greeting, and then gets its
 * messages straight through write, without the delayed replies of a live chat. Messages are
 * appended and never sorted, so they must be written from old to new. Call it once for a student:
 * a second call would find the same conversations and add the texts again.
 */
import { daysAgo } from '../days';
import type { Student } from '../students';
import { ambassadors } from './ambassadors';
import { conversationWith } from './conversations';

const MINUTE_MS = 60_000;

/**
 * Pairs of a student's question and the ambassador's answer, oldest first.
 */
const EXCHANGES = [
  ['Hi! How did you find a room before you moved?', 'I applied for halls in May, right after my offer came.'],
  ['What if I miss that date?', 'The housing team keeps a list of checked private rooms too.'],
  ['How much do you pay?', 'About 140 a week, bills included.'],
  ['Is it far from the campus?', 'Ten minutes by bike.'],
  ['Is it easy to get a part-time job?', 'I found one in the library in my second month.'],
  ['How many hours do you work?', 'Twelve a week. More would be hard in exam time.'],
  ['How big are the classes?', 'Lectures have about 120 people, labs about 20.'],
  ['Are the lecturers easy to reach?', 'Yes, they all have office hours every week.'],
  ['How much of it is group work?', 'One project in each term.'],
  ['Did you need a strong laptop?', 'No, the heavy work runs on the university’s machines.'],
  ['How long did your visa take?', 'Three weeks from the appointment.'],
  ['Was there an interview?', 'A short one, mostly about why I chose the course.'],
  ['When should I arrive?', 'A week before the term starts, for the welcome days.'],
  ['Does anyone meet you at the airport?', 'There is a free coach if you book it in August.'],
  ['How did you open a bank account?', 'Online, with a letter from the student office.'],
  ['What about a phone plan?', 'A SIM-only one is enough. Wi-Fi is everywhere on campus.'],
  ['Is the winter very cold?', 'More wet than cold. Buy your coat here!'],
  ['Can you get food from home?', 'There are two good shops near the station.'],
  ['Did you make friends quickly?', 'Joining two societies in the first week did it for me.'],
  ['Were you homesick?', 'In November, a bit. It passes.'],
  [
    'Is there help with finding a job afterwards?',
    'The careers service checks your CV and runs mock interviews.',
  ],
  ['Would you choose it again?', 'Without a doubt.'],
] as const;

/** Gives a student one long conversation, a group chat, a transferred and a closed one. */
export function addSampleConversations(student: Student): void {
  // Picked by position, from the second ambassador to the seventh. The first is passed over and
  // gets no sample conversation.
  const [, rohan, linh, samuel, fatima, marco, mira] = ambassadors;
  // Fewer than seven ambassadors means no samples at all, rather than some of them.
  if (!rohan || !linh || !samuel || !fatima || !marco || !mira) return;

  // The greeting is a day older than the first question. With 22 exchanges this makes 45 entries,
  // more than two history pages of 20.
  const long = conversationWith(student, mira, daysAgo(7));
  EXCHANGES.forEach(([question, answer], index) => {
    // Four exchanges a day, from six days ago to yesterday. Index 9 gives 6 - 2 = 4 days ago plus
    // 45 minutes, and its answer comes 3 minutes after that.
    const askedAt = daysAgo(6 - Math.floor(index / 4)).getTime() + index * 5 * MINUTE_MS;
    long.write(null, question, new Date(askedAt));
    long.write(mira, answer, new Date(askedAt + 3 * MINUTE_MS));
  });

  const group = conversationWith(student, linh, daysAgo(3));
  // One joined ambassador is enough to make the heading say 'Group chat' and list both names.
  group.joined.push(samuel);
  group.write(null, 'Can anyone tell me about the engineering labs?', daysAgo(3));
  group.write(linh, 'I’ve added Samuel, he is there every day.', daysAgo(2));
  // Writing alone does not mark a message as unread. Going through reply would, but it would stamp
  // the message with the current time.
  group.unread.push(
    group.write(samuel, 'Hi! They are open until ten. What would you like to know?', daysAgo(2)),
  );

  const transferred = conversationWith(student, marco, daysAgo(9));
  // Sets the status to 'Transferred'; the conversation itself belongs to Marco, who answers from
  // now on.
  transferred.transferredFrom = fatima;
  transferred.write(null, 'Which documents do I need for the visa?', daysAgo(9));
  transferred.write(
    marco,
    'Fatima passed your question on: passport, offer letter and bank statements.',
    daysAgo(8),
  );

  const closed = conversationWith(student, rohan, daysAgo(14));
  closed.write(null, 'Is there a football team?', daysAgo(14));
  closed.write(rohan, 'Four of them. Trials are in the first week!', daysAgo(14));
  // Comes last because it adds the line about the ending to the history, dated a day after the
  // final answer.
  closed.setClosed(true, daysAgo(13));
}
