/** What a popup with terms closes with when the student agrees; every other way of closing gives nothing. */
export interface Agreement {
  fromPop: 'true';
}

export const AGREED: Agreement = { fromPop: 'true' };
