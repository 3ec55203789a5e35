/**
 * The app-wide test for a missing value. The strings "undefined" and "null" count too, because storage turns absent
 * values into them. Numbers, booleans and white space are values.
 */
export function isBlankOrNull(value: unknown): value is null | undefined | '' | 'null' | 'undefined' {
  if (value === null || value === undefined || value === '' || value === 'null' || value === 'undefined')
    return true;
  return typeof value === 'object' && !(value instanceof Date) && Object.keys(value).length === 0;
}

/** Whether any field of the record has a value. */
export const hasValues = (record: object | null | undefined): boolean =>
  Object.values(record ?? {}).some((value) => !isBlankOrNull(value));

/** The string, or the empty one for a missing value, so that "undefined" never reaches a screen or a request. */
export const orEmpty = (value: string | null | undefined): string => (isBlankOrNull(value) ? '' : value);
