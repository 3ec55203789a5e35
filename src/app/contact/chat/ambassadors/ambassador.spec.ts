import type { AmbassadorInfoResponse, AmbassadorSummary } from '@wire/chat';
import { cardLines, profileLines } from './ambassador';

const person = {
  name: 'Mira',
  designation: 'Nursing',
  since: '2024',
  location: 'Leeds',
  institutionName: 'Northmere',
};

it.each([
  ['Student', '2024', 'Nursing', ['Student']],
  ['School/College student', '2024', '', ['Student']],
  ['Parent', '2024', '', ['Parent']],
  ['Employee', '2024', 'Nursing', ['Employee since 2024', 'Leeds']],
  ['Employee', '', 'Nursing', ['Employee', 'Leeds']],
])('the card of a %s (since "%s")', (profileType, since, tag, facts) => {
  const lines = cardLines({ ...person, profileType, since } as unknown as AmbassadorSummary);
  expect([lines.tag, lines.facts.map(({ text }) => text)]).toEqual([tag, facts]);
});

it.each([
  ['Student', 'Student profile', '2024', undefined, 'Mira’s bio', 1],
  ['School/College student', 'Student profile', '', undefined, 'Mira’s bio', 1],
  ['Alumni', 'Counsellor profile', '2024', 'Mentor', 'Mira’s bio', 0],
  ['Staff', 'Counsellor profile', '', 'Mentor', 'Mira’s bio', 1],
  ['Parent', 'Counsellor profile', '', undefined, 'Child at Northmere', 0],
])('the profile of a %s', (profileType, ...expected) => {
  const info = { ...person, profileType, workLocOrRole: 'Mentor', interestAndHobbies: ['Music'] };
  const { title, since, work, bioHeading, hobbies } = profileLines(info as unknown as AmbassadorInfoResponse);
  expect([title, since, work?.text, bioHeading, hobbies.length]).toEqual(expected);
});
