import { rankText } from './course-texts';

it.each([
  [{ theRanking: 21, the_total_ranking: 1500 }, '21st/1500'],
  [{ theRanking: 112 }, '112th'],
  [{ the_total_ranking: 1500 }, ''],
])('shows the rank of %j as "%s"', (title, text) => expect(rankText(title)).toBe(text));
