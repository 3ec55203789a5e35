/*
 * Translates the backend's result components into pages of typed cards. resultPage looks a
 * component up by name, finds its kind and wraps each item with it, and hasAnyResult asks the same
 * function about every known component. isHiddenBy is separate from this and decides which kinds
 * give way to the type chosen in the filter bar.
 */
import type { GuidanceArticle } from '@wire/articles';
import type { CourseSummary } from '@wire/courses';
import type { InstitutionResult, OmniResultPages, SubjectGuideResult } from '@wire/omni-results';
import type { ScholarshipRecord } from '@wire/scholarships';
import type { ResultKind } from '../result-kinds';

/**
 * A union by kind, so a check of the kind narrows the item to the right type.
 */
export type ResultCard =
  | { kind: 'courses'; item: CourseSummary }
  | { kind: 'institution'; item: InstitutionResult }
  | { kind: 'scholarship'; item: ScholarshipRecord }
  | { kind: 'guidance'; item: GuidanceArticle }
  | { kind: 'subject article'; item: SubjectGuideResult };

/** The omni search module's part of a response. */
type Pages = Partial<OmniResultPages>;

/**
 * The Record type demands an entry for every component of the response, so a new one does not
 * compile until it has a kind. hasAnyResult also takes its list of names from here.
 */
const KINDS: Record<keyof OmniResultPages, ResultKind> = {
  'dynamic-omni-search-courses-component': 'courses',
  'dynamic-omni-search-institution-component': 'institution',
  'dynamic-omni-search-scholarship-component': 'scholarship',
  'dynamic-omni-search-guidance-component': 'guidance',
  'dynamic-omni-search-subject-article-component': 'subject article',
};

export interface ResultPage {
  kind: ResultKind;
  label: string;
  cards: ResultCard[];
  /**
   * Is 0 when the backend gives no total, even if there are cards.
   */
  pageCount: number;
  filteredInstitutionList?: string[];
}

export const courseCards = (courses: CourseSummary[] | undefined): ResultCard[] =>
  (courses ?? []).map((item) => ({ kind: 'courses', item }));

/** One component's page of results; undefined when the response lacks it. */
export function resultPage(pages: Pages | undefined, componentName: string): ResultPage | undefined {
  // The name is any string, so the cast proves nothing. An unknown name finds no kind and returns
  // undefined below.
  const name = componentName as keyof OmniResultPages;
  const [kind, entry] = [KINDS[name], pages?.[name]];
  if (!kind || !entry) return undefined;
  // The entries differ in which list they carry, so all are read through one shape in which both
  // lists are optional.
  const { courses, data, filteredInstitutionList } = entry as {
    courses?: object[];
    data?: object[];
    filteredInstitutionList?: string[];
  };
  // An empty courses list does not count: with courses [] and two entries in data, the page has
  // two cards. With neither list it has none.
  const items = courses?.length ? courses : (data ?? []);
  return {
    kind,
    label: entry.tabDisplayName,
    cards: items.map((item) => ({ kind, item }) as ResultCard),
    pageCount: entry.totalNumberOfPages ?? 0,
    filteredInstitutionList,
  };
}

/**
 * A component that is present but has no cards does not count as a result.
 */
export const hasAnyResult = (pages: Pages): boolean =>
  Object.keys(KINDS).some((name) => resultPage(pages, name)?.cards.length);

/**
 * For example, 'courses' hides 'guidance' but not 'scholarship', and 'scholarship' hides nothing
 * because it is not in this list. The chosen kind itself is never hidden.
 */
const EXCLUSIVE_KINDS: string[] = ['courses', 'institution', 'guidance'];

/** Choosing courses, institutions or guidance in the filter bar hides the other two. */
export const isHiddenBy = (listType: string, kind: ResultKind): boolean =>
  kind !== listType && EXCLUSIVE_KINDS.includes(listType) && EXCLUSIVE_KINDS.includes(kind);
