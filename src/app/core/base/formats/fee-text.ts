import { joined } from './joined';

/** "GBP 18,000"; empty without an amount. */
export const feeText = (
  currency: string | null | undefined,
  amount: string | number | null | undefined,
  separator = ' ',
): string => (amount ? joined([currency, amount], separator) : '');
