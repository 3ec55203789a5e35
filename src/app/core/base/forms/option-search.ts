/** An option of a question, with whichever text field it has. */
export interface SearchOption {
  option_desc?: string;
  option_label?: string;
}

export interface SearchSubject {
  subject_display_name?: string | null;
  option_desc?: string;
  subject_name?: string;
}

const MAX_RESULTS = 100;

const byLabel = ([a]: [string, unknown], [b]: [string, unknown]): number => (a < b ? -1 : a > b ? 1 : 0);

/**
 * The options that contain a string, at most a hundred: first those that start with it, then those with a word that
 * does, then the others, each group in alphabetical order.
 */
export function findOptions<Option extends SearchOption>(
  options: Option[],
  text: string,
  limit = MAX_RESULTS,
): Option[] {
  const wanted = text.trim().toLowerCase();
  const matches = options
    .map((option): [string, Option] => [
      (option.option_desc ?? option.option_label ?? '').toLowerCase(),
      option,
    ])
    .filter(([label]) => label.includes(wanted));
  const starting = matches.filter(([label]) => label.startsWith(wanted)).sort(byLabel);
  // With thousands of options the first letter fills the list, and ranking the others would be wasted.
  const others = starting.length < limit ? matches.sort(byLabel) : [];
  const withWord = others.filter(([label]) => {
    const words = label.trim().split(' ');
    return words.length > 1 && words.some((word) => word.startsWith(wanted));
  });
  const ranked = [...starting, ...withWord, ...others].map(([, option]) => option);
  return [...new Set(ranked)].slice(0, limit);
}

/** The subjects whose name contains a string, in their own order. */
export function findSubjects<Subject extends SearchSubject>(subjects: Subject[], text: string): Subject[] {
  const wanted = text.trim().toLowerCase();
  return subjects.filter(({ subject_display_name, option_desc, subject_name }) =>
    (subject_display_name || (option_desc ?? subject_name ?? '')).toLowerCase().includes(wanted),
  );
}
