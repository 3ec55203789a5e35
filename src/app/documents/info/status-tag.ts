const TAG_CLASSES = new Map([
  ['Verified', 'uvo-tag-ok'],
  ['In review', ''],
  ['Not Required', 'uvo-tag-quiet'],
]);

/** The class beside `uvo-tag`. "Required" and every unknown status ask the student to act. */
export const statusTag = (displayStatus: string | null | undefined): string =>
  TAG_CLASSES.get(displayStatus ?? '') ?? 'uvo-tag-warn';
