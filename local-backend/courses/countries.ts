/** The study destinations. */
export const COUNTRIES = {
  GB: { name: 'United Kingdom', currency: 'GBP' },
  CA: { name: 'Canada', currency: 'CAD' },
  AU: { name: 'Australia', currency: 'AUD' },
  US: { name: 'United States', currency: 'USD' },
  IE: { name: 'Ireland', currency: 'EUR' },
  NZ: { name: 'New Zealand', currency: 'NZD' },
} as const;
