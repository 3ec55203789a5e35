import type { PopularSearchItem, SearchHomeAnswer } from '@wire/search';
import type { Suggestion } from '../../box/suggestions';

type SearchHome = SearchHomeAnswer['recentlySearched'];

/** The student's last subject, institution and article. One that was typed, not picked, has no id. */
export function lastSearches({ search_result }: SearchHome): Suggestion[] {
  const { subject, institution, article } = (Array.isArray(search_result) && search_result[0]) || {};
  const rows: Suggestion[] = [
    { kind: 'courses', id: subject?.subjectId ?? '', title: subject?.subjectTitle ?? '' },
    { kind: 'institution', id: institution?.institutionId ?? '', title: institution?.institutionTitle ?? '' },
    { kind: 'guidance', id: article?.articleId ?? '', title: article?.articleTitle ?? '' },
  ];
  return rows.filter(({ title }) => title);
}

const POPULAR_KINDS: [member: keyof PopularSearchItem, kind: Suggestion['kind']][] = [
  ['article', 'guidance'],
  ['institution', 'institution'],
  ['subject', 'courses'],
  ['scholarship', 'scholarship'],
];

/** An item with several members takes its title and its kind from the same one. */
export const popularSearches = ({ popular_search }: SearchHome): Suggestion[] =>
  (popular_search ?? []).flatMap(
    (item) =>
      POPULAR_KINDS.map(([member, kind]) => ({ kind, id: '', title: item[member] ?? '' })).find(
        ({ title }) => title,
      ) ?? [],
  );
