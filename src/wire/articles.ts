/*
 * Describes guidance articles as lists, as full bodies and as topics, and ties these shapes to the
 * widgets that deliver them. A list page holds summaries only; the body blocks come in a separate
 * answer, where every field may be missing.
 */
import { list, optional, record, text, Type, type Static } from './record';

export const GuidanceArticle = record({
  articleId: text,
  title: text,
  bannerImage: optional(text),
  topic: list(text),
  recommendedPosition: optional(Type.Union([text, Type.Number()])),
});
export type GuidanceArticle = Static<typeof GuidanceArticle>;

/** Articles that the backend recommends, one page of them. */
export const GuidanceArticlePage = record({
  data: list(GuidanceArticle),
  totalNumberOfPages: Type.Number(),
  listId: text,
});
export type GuidanceArticlePage = Static<typeof GuidanceArticlePage>;

/** Heading and content are HTML; `videoUrl` is an embeddable player page. */
export const ArticleBodyBlock = Type.Partial(
  record({ contentTitle: text, content: text, imageUrl: text, videoUrl: text }),
);
export type ArticleBodyBlock = Static<typeof ArticleBodyBlock>;

export const ArticleDetailContent = record({
  teaserContent: optional(text),
  bodyContents: optional(list(ArticleBodyBlock)),
});
export type ArticleDetailContent = Static<typeof ArticleDetailContent>;

export const ArticleTopics = record({ topics: optional(list(text)) });
export type ArticleTopics = Static<typeof ArticleTopics>;

/** An empty record when the search finds nothing. */
export const ArticleSearchPage = Type.Union([GuidanceArticlePage, record({})]);

/**
 * Declaration merging adds these keys to the WidgetAnswers interface of the other module, so
 * looking up a component's name there yields its answer type. It exists for the compiler only and
 * leaves no code at runtime.
 */
declare module './widget-answers' {
  interface WidgetAnswers {
    'guidance-component': GuidanceArticlePage;
    'content-search-result-component': GuidanceArticlePage;
    'detail-component': ArticleDetailContent;
    'topic-component': ArticleTopics;
  }
}
