const inWords = new Intl.ListFormat('en-GB', { type: 'conjunction' });

/** "12 courses" and "Australia, Canada and Ireland", as the teaser's sentence needs them. */
export const courseCount = (count: number): string => `${count} ${count === 1 ? 'course' : 'courses'}`;
export const countryList = (names: string[]): string => inWords.format(names);
