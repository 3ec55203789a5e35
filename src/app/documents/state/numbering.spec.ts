/*
 * Tests the numbering functions on lists written as short strings. Each row is parsed, changed and
 * formatted back, so one text comparison covers both the order of the items and their numbers.
 */
import { append, inUploadOrder, removeAt, toggleNumber } from './numbering';

type Item = { name: string; serialNo: number | null };

/** "a1 b c2": three items, of which b has no number. */
const parse = (text: string): Item[] =>
  text.split(' ').map((word) => ({ name: word.charAt(0), serialNo: Number(word.slice(1)) || null }));
/**
 * The reverse of `parse`: a null number leaves the bare letter.
 */
const format = (list: Item[]): string => list.map(({ name, serialNo }) => name + (serialNo ?? '')).join(' ');

// In "a3 b2 c1" without b, only the 3 is above the removed 2, so it drops to 2 and c keeps 1.
it.each<[string, string, (list: Item[]) => Item[], string]>([
  ['continues the numbers', 'a2 b c1', (list) => append(list, parse('d e')), 'a2 b c1 d3 e4'],
  ['starts at 1 when nothing is numbered', 'a', (list) => append(list, parse('b')), 'a b1'],
  ['closes the gap of a removed number', 'a1 b2 c3', (list) => toggleNumber(list, 0), 'a b1 c2'],
  ['puts a renumbered item last', 'a b1 c2', (list) => toggleNumber(list, 0), 'a3 b1 c2'],
  ['closes the gap of a deleted item', 'a3 b2 c1', (list) => removeAt(list, 1), 'a2 c1'],
  ['changes no number for an unnumbered deletion', 'a2 b c1', (list) => removeAt(list, 1), 'a2 c1'],
  ['uploads unnumbered items first', 'a2 b c1 d', inUploadOrder, 'b d c1 a2'],
])('%s', (_, before, change, after) => {
  expect(format(change(parse(before)))).toBe(after);
});
