interface DeckState {
  pageNumber: number;
  totalPages: number;
  /** How many courses the page had at first, as far as the backend says. */
  count: number | undefined;
  isUsedUp: boolean;
}

/** What stands over the deck; nothing where it would promise courses that don't come. */
export function deckHeading({ pageNumber, totalPages, count, isUsedUp }: DeckState): string | null {
  if (isUsedUp) return totalPages > pageNumber ? "Well done! We've got more courses lined up for you" : null;
  if (pageNumber > 1) return `Here are ${count || 'some'} more courses for you`;
  return totalPages > 1 ? `Get started with the first ${count || 'some of the'} courses` : null;
}
