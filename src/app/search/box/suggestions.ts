/*
 * Turns one autocomplete answer into the sections of a suggestion list, and holds the label, icon
 * and link text for each kind. Both builders go through `section`, which leaves out a kind without
 * items, so an empty result means that nothing matched; SearchBoxState derives its no-match flag
 * from that. The omni builder starts from the subject builder's sections, adds three more kinds
 * and then shortens each section.
 */
import type { AutocompleteAnswer } from '@wire/search';
import { bookOutline, businessOutline, newspaperOutline, ribbonOutline } from 'ionicons/icons';
import type { ResultKind } from '../omni/result-kinds';

export interface Suggestion {
  kind: ResultKind;
  id: string;
  title: string;
  courseCount?: number;
  subjectArea?: string;
}

export interface SuggestionSection {
  kind: ResultKind;
  items: Suggestion[];
}

interface KindLook {
  /** A label key. */
  label: string;
  icon: string;
  /** Ends the link "View all ... related". */
  plural: string;
}

/**
 * The Record type demands an entry for each ResultKind, so a kind added there does not compile
 * until it has a look here.
 */
export const KIND_LOOKS: Record<ResultKind, KindLook> = {
  courses: { label: 'searchPage.courses', icon: bookOutline, plural: 'courses' },
  institution: { label: 'searchPage.institutions', icon: businessOutline, plural: 'institutions' },
  scholarship: { label: 'searchPage.scholarship', icon: ribbonOutline, plural: 'scholarship' },
  guidance: { label: 'searchPage.guidance', icon: newspaperOutline, plural: 'guidance articles' },
  'subject article': { label: 'searchPage.subject', icon: newspaperOutline, plural: 'subject articles' },
};

/**
 * Applies to each section on its own: five subjects and two institutions become three and two.
 */
const OMNI_ITEMS_PER_SECTION = 3;

function section<Item>(
  kind: ResultKind,
  items: Item[] | undefined,
  suggestionOf: (item: Item) => Omit<Suggestion, 'kind'>,
): SuggestionSection[] {
  // An array of one or none lets callers spread the result. The kind is put on each item too, so a
  // picked suggestion can be handled without its section.
  return items?.length ? [{ kind, items: items.map((item) => ({ kind, ...suggestionOf(item) })) }] : [];
}

/** Every subject and institution of the response. */
export const subjectSections = ({ subjects, institutions }: AutocompleteAnswer): SuggestionSection[] => [
  ...section('courses', subjects, (one) => ({
    id: one.subjectCode,
    title: one.subjectName,
    courseCount: one.courseCount,
  })),
  ...section('institution', institutions, (one) => ({ id: one.institutionCode, title: one.institutionName })),
];

/** The first few of each kind. */
export const omniSections = (answer: AutocompleteAnswer): SuggestionSection[] =>
  [
    ...subjectSections(answer),
    ...section('scholarship', answer.scholarships, (one) => ({
      id: one.scholarship_id,
      title: one.scholarship_name,
    })),
    ...section('guidance', answer.guidance, (one) => ({ id: one.articleId, title: one.articleTitle })),
    ...section('subject article', answer.subjectArticles, (one) => ({
      id: one.subjectArticleId,
      title: one.subjectArticleTitle,
      subjectArea: one.subjectArea,
    })),
  ].map(({ kind, items }) => ({ kind, items: items.slice(0, OMNI_ITEMS_PER_SECTION) }));
