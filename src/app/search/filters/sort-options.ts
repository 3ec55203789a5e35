/*
 * Defines the sort orders and their labels. Both searches share the ids and differ only in
 * wording: fees_low_to_high reads "Price Low to High" for omni and "Price: Low to high" for
 * subject.
 */
import type { Choice } from '@app/ui/chip-group';

export const DEFAULT_SORT = 'popularity_high_to_low';

const SORTS = [
  { id: 'best_match', omni: 'Best match', subject: 'Best match' },
  { id: 'fees_low_to_high', omni: 'Price Low to High', subject: 'Price: Low to high' },
  { id: 'fees_high_to_low', omni: 'Price High to Low', subject: 'Price: High to low' },
  { id: DEFAULT_SORT, omni: 'Popularity', subject: 'Popularity' },
  { id: 'rank_best_to_worst', omni: 'The Ranking', subject: 'THE ranking' },
];

export const sortChoices = (search: 'omni' | 'subject'): Choice[] =>
  SORTS.map((sort) => ({ id: sort.id, text: sort[search] }));
