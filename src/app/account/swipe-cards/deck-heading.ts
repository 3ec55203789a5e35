interface DeckState {
  pageNumber: number;
  totalPages: number;
  /** The page's original number of courses, if the backend sends it. */
  count: number | undefined;
  isUsedUp: boolean;
}

/** The heading above the deck; none where it would promise courses that don't exist. */
export function deckHeading({ pageNumber, totalPages, count, isUsedUp }: DeckState): string | null {
  if (isUsedUp) return totalPages > pageNumber ? "Well done! We've got more courses lined up for you" : null;
  if (pageNumber > 1) return `Here are ${count || 'some'} more courses for you`;
  return totalPages > 1 ? `Get started with the first ${count || 'some of the'} courses` : null;
}
