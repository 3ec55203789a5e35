import type { AccountPhone } from './public/contact/phone-entry';

/** A student in Australia is asked for a local number in place of the verified Indian one. A new number may stay. */
export const needsAustralianNumber = (
  geoCountry: string,
  shown: { country: string; number: string },
  account: AccountPhone,
): boolean =>
  geoCountry === 'AU' &&
  shown.country === 'IN' &&
  account.verified &&
  Boolean(shown.number) &&
  account.number.endsWith(shown.number);
