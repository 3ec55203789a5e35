/*
 * Describes the messages behind search: suggestions for typed input, the content of the search
 * start page, the record of what a student picked, and the subject categories. Each schema
 * constant has a type of the same name derived from it with `Static`, so a field is changed in the
 * schema and the type follows. The requests and the pick record spread `snakeIds` flat beside
 * their own fields, while smaller records such as articles and popular items are nested in the
 * start page's answer.
 */
import { MicroComponentDescriptor } from './component-data';
import { snakeIds } from './identity';
import { PreferredCountry } from './preferences';
import { list, nullable, oneOf, optional, record, text, Type, type Static } from './record';

export const AutocompleteRequest = record({
  user_input: text,
  ...snakeIds,
  /** The student's id once more. */
  cp_uuid: nullable(text),
});
export type AutocompleteRequest = Static<typeof AutocompleteRequest>;

/** A missing list counts as empty. */
export const AutocompleteAnswer = record({
  subjects: optional(list(record({ subjectCode: text, subjectName: text, courseCount: Type.Number() }))),
  institutions: optional(list(record({ institutionCode: text, institutionName: text }))),
  scholarships: optional(list(record({ scholarship_id: text, scholarship_name: text }))),
  guidance: optional(list(record({ articleId: text, articleTitle: text }))),
  subjectArticles: optional(
    list(record({ subjectArticleId: text, subjectArticleTitle: text, subjectArea: text })),
  ),
});
export type AutocompleteAnswer = Static<typeof AutocompleteAnswer>;

/**
 * `destination` and `topic` are required, so a caller cannot leave them out. `component_name` maps
 * each key to a list of descriptors, so one request can ask for several components.
 */
export const SearchHomeRequest = record({
  ...snakeIds,
  destination: list(PreferredCountry),
  topic: list(text),
  component_name: Type.Record(text, list(MicroComponentDescriptor)),
});
export type SearchHomeRequest = Static<typeof SearchHomeRequest>;

export const SearchHomeArticle = record({
  articleId: text,
  title: text,
  bannerImage: text,
  topic: list(text),
});
export type SearchHomeArticle = Static<typeof SearchHomeArticle>;

/** What the student searched last, of each kind. */
export const LastSearchedEntry = record({
  subject: optional(record({ subjectId: text, subjectTitle: text })),
  institution: optional(record({ institutionId: text, institutionTitle: text })),
  article: optional(record({ articleId: text, articleTitle: text })),
});
export type LastSearchedEntry = Static<typeof LastSearchedEntry>;

/** Exactly one field is present: its value is the title, and its name is the kind. */
export const PopularSearchItem = record({
  subject: optional(text),
  institution: optional(text),
  article: optional(text),
  scholarship: optional(text),
});
/**
 * The type leaves all four keys optional, so a reader has to look for the one that is set: `{
 * article: 'Visas' }` is of the kind article with the title "Visas".
 */
export type PopularSearchItem = Static<typeof PopularSearchItem>;

/**
 * Each of the three parts may be missing. `search_result` may also be null or a plain string, so
 * check for an array before taking the first entry: index 0 of a string gives its first character.
 */
export const SearchHomeAnswer = record({
  recentlySearched: record({
    'destination-based-article-component': optional(record({ data: list(SearchHomeArticle) })),
    /** Only the first entry counts. */
    search_result: optional(nullable(Type.Union([list(LastSearchedEntry), text]))),
    popular_search: optional(list(PopularSearchItem)),
  }),
});
export type SearchHomeAnswer = Static<typeof SearchHomeAnswer>;

/** What the student picked. Every block but the picked one holds empty strings. */
export const RecentSearchRecord = record({
  page_type: oneOf('recently-searched'),
  ...snakeIds,
  subject: record({ subject_id: text, subject_title: text }),
  institution: record({ institution_id: text, institution_title: text }),
  article: record({ article_id: text, article_title: text }),
  // The start page and the results page name a scholarship differently; the backend takes all three forms.
  scholarship: optional(record({ scholarship_id: text, scholarship_title: text })),
  scholarships: optional(
    Type.Union([
      record({ scholarship_id: text, scholarship_name: text }),
      record({ scholarship_id: text, scholarship_title: text }),
    ]),
  ),
  subjectArticle: optional(record({ subject_ArticleId: text, subject_Article_Title: text })),
});
export type RecentSearchRecord = Static<typeof RecentSearchRecord>;

export const SubjectCategory = record({ subjectCode: text, subjectName: text });
export type SubjectCategory = Static<typeof SubjectCategory>;

export const SubjectCategoriesAnswer = record({ result: list(SubjectCategory) });
export type SubjectCategoriesAnswer = Static<typeof SubjectCategoriesAnswer>;

/**
 * Merges the key into the shared interface, so that `WidgetAnswerKey` accepts it and its answer
 * has this type.
 */
declare module './widget-answers' {
  interface WidgetAnswers {
    'subject-categories': SubjectCategoriesAnswer;
  }
}
