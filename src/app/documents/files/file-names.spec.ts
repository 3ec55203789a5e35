/*
 * Checks how names handed over by a gallery are restored and how byte counts are written in steps
 * of 1024.
 */
import { fileSize, replaceName } from './file-names';

// "%2528" needs two decodings: first to "%28", then to "(". A lone "%" can't be decoded and stays.
it.each([
  ['tmp_my(file)_837.jpg', 'my(file).jpg'],
  ['tmp_my%2528file%2529_837.jpg', 'my(file).jpg'],
  ['my_page(2).jpg', 'my_page(2).jpg'],
  ['100%.png', '100%.png'],
])('shows the refused name %s as %s', (name, shown) => {
  expect(replaceName(name)).toBe(shown);
});

it.each([
  [500, '500 B'],
  [1536, '1.5 kB'],
  [5_242_880, '5 MB'],
])('writes %i bytes as %s', (bytes, text) => {
  expect(fileSize(bytes)).toBe(text);
});
