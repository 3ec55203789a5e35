/** The round picture of a country's flag. */
export const flagPath = (countryCode: string): string => `./assets/flags/${countryCode.toLowerCase()}.svg`;
