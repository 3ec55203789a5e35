/** A request that is unanswered after this long fails like a lost network, so that no overlay waits for ever. */
export const REQUEST_TIMEOUT_MS = 45_000;
