/** Every function here keeps the numbers at 1 to k, without gaps. */
interface Numbered {
  serialNo: number | null;
}

const highest = (list: Numbered[]): number => Math.max(0, ...list.map(({ serialNo }) => serialNo ?? 0));

export const append = <T extends Numbered>(list: T[], added: T[]): T[] => [
  ...list,
  ...added.map((item, index) => ({ ...item, serialNo: highest(list) + index + 1 })),
];

function withoutNumber<T extends Numbered>(list: T[], position: number): T[] {
  const removed = list[position]?.serialNo ?? Infinity;
  return list.map((item, index) => {
    if (index === position) return { ...item, serialNo: null };
    return item.serialNo !== null && item.serialNo > removed
      ? { ...item, serialNo: item.serialNo - 1 }
      : item;
  });
}

/** Takes an item's number away, or gives an unnumbered item the next one. */
export function toggleNumber<T extends Numbered>(list: T[], position: number): T[] {
  const item = list[position];
  return item?.serialNo === null
    ? list.with(position, { ...item, serialNo: highest(list) + 1 })
    : withoutNumber(list, position);
}

export const removeAt = <T extends Numbered>(list: T[], position: number): T[] =>
  withoutNumber(list, position).toSpliced(position, 1);

/** Unnumbered items come first, in their present order. */
export const inUploadOrder = <T extends Numbered>(list: T[]): T[] =>
  list.toSorted((a, b) => (a.serialNo ?? 0) - (b.serialNo ?? 0));
