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
