import type { ComponentData } from '@app/core/api/component-data/component-data';
import type { ResultsHeader } from '@wire/search-criteria';

type HeaderData = Pick<ComponentData, 'headerApiResp'>;

const headerOf = ({ headerApiResp }: HeaderData): ResultsHeader => headerApiResp ?? {};

export function titleOf(data: HeaderData): string {
  const { title } = headerOf(data);
  return title?.subjectTitle || title?.title || '';
}

/** Empty for no count and for the number 0. */
export const countOf = (data: HeaderData): string =>
  String(headerOf(data)['no-of-results']?.overAllCourseCount || '');

export const heroImageOf = (data: HeaderData): string => headerOf(data).title?.heroImage ?? '';

/** The article search shares the header and the filter bar with the subject search. */
export const isArticleSearch = ({ moduleType }: Pick<ComponentData, 'moduleType'>): boolean =>
  ['content-search-results', 'content-no-results'].includes(moduleType);
