/** Joins the parts that are there, so that a missing one leaves no stray separator. */
export const joined = (parts: (string | number | false | null | undefined)[], separator = ', '): string =>
  parts.filter(Boolean).join(separator);
