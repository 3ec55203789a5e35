/** The result of a terms popup when the student agrees; closing it any other way gives undefined. */
export interface Agreement {
  fromPop: 'true';
}

export const AGREED: Agreement = { fromPop: 'true' };
