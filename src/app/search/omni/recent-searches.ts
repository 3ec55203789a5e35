/*
 * Builds the record of a recent search from a picked suggestion, a "view all" choice or a popular
 * search, and posts it together with the ids of `GetUDIDService`. The builders keep no state: they
 * share `recentSearch` for the first three blocks and add the scholarship blocks in the shape that
 * each page and pick needs. Two of them return null for a choice that is not saved, and `post`
 * skips null, so a result can be passed straight on.
 */
import { inject, Injectable } from '@angular/core';
import { SearchService } from '@app/core/api/search/search.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import type { SnakeIds } from '@wire/identity';
import type { RecentSearchRecord } from '@wire/search';
import type { Suggestion } from '../box/suggestions';
import { ALL_RESULTS, type ResultKind, type ResultType } from './result-kinds';

/** The blocks of a record. Which ones it has beyond the first three depends on the page and the pick. */
type RecentSearch = Omit<RecentSearchRecord, 'page_type' | keyof SnakeIds>;

export type OmniPage = 'start' | 'results';

/**
 * At most one block carries the id and title: ('courses', 'S5', 'Law') puts both in `subject`. A
 * scholarship or subject article matches none of the three, so callers have to add its block
 * themselves.
 */
export function recentSearch(kind: ResultKind, id: string, title: string): RecentSearch {
  const only = (own: ResultKind, value: string) => (kind === own ? value : '');
  return {
    subject: { subject_id: only('courses', id), subject_title: only('courses', title) },
    institution: { institution_id: only('institution', id), institution_title: only('institution', title) },
    article: { article_id: only('guidance', id), article_title: only('guidance', title) },
  };
}

export function recentSuggestion(page: OmniPage, { kind, id, title }: Suggestion): RecentSearch | null {
  if (kind === 'subject article') return null;
  const blocks = recentSearch(kind, id, title);
  // The backend knows a scholarship by its name here, also in the id.
  if (kind === 'scholarship')
    return { ...blocks, scholarship: { scholarship_id: title, scholarship_title: title } };
  if (page === 'start' || kind === 'courses') return blocks;
  // Reached on the results page by institutions and guidance, whose records there have a
  // scholarship block although no scholarship was picked.
  return { ...blocks, scholarship: { scholarship_id: '', scholarship_title: '' } };
}

export function recentViewAll(page: OmniPage, type: ResultType, text: string): RecentSearch | null {
  if (type === ALL_RESULTS) return null;
  const scholarship = type === 'scholarship' ? text : '';
  // A "view all" has no id, so the text is saved as a title. The pages differ in shape:
  // `scholarships` with `scholarship_name` on the start page, `scholarship` with
  // `scholarship_title` on the results page.
  return {
    ...recentSearch(type, '', text),
    ...(page === 'start'
      ? { scholarships: { scholarship_id: '', scholarship_name: scholarship } }
      : { scholarship: { scholarship_id: '', scholarship_title: scholarship } }),
    subjectArticle: { subject_ArticleId: '', subject_Article_Title: type === 'subject article' ? text : '' },
  };
}

/**
 * A third shape: the key is plural as on the start page, but the field is `scholarship_title`.
 */
export const recentPopular = (kind: ResultKind, title: string): RecentSearch => ({
  ...recentSearch(kind, '', title),
  scholarships: { scholarship_id: '', scholarship_title: kind === 'scholarship' ? title : '' },
});

@Injectable({ providedIn: 'root' })
export class RecentSearches {
  private readonly searchService = inject(SearchService);
  private readonly getUDIDService = inject(GetUDIDService);

  /** Nobody waits for it: a failure only costs a row under "Last time you searched". */
  post(search: RecentSearch | null): void {
    if (!search) return;
    const record = { page_type: 'recently-searched', ...this.getUDIDService.snakeIds(), ...search } as const;
    answerOf(this.searchService.updateRecentSearch(record)).catch((error: unknown) =>
      reportFailure('Saving a recent search', error),
    );
  }
}
