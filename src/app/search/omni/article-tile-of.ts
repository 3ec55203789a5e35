/*
 * Reduces an article to its tile texts, with at most two topics and empty fallbacks.
 */
import type { ArticleTileTexts } from '@app/ui/article-tile';

const MAX_TOPICS = 2;

export const articleTileOf = (article: {
  title: string;
  bannerImage?: string;
  topic?: string[];
}): ArticleTileTexts => ({
  title: article.title,
  picture: article.bannerImage ?? '',
  topics: article.topic?.slice(0, MAX_TOPICS) ?? [],
});
