import type { DocumentKind } from '../state/picked-document';
import { MAX_FILE_BYTES, type PickSource, type Refusal, refusalOf } from './pick-rules';

it.each<[PickSource, string, number, number, DocumentKind | undefined, Refusal | undefined]>([
  ['gallery', 'a.jpg b.PNG', 1, 8, 'image', undefined],
  ['gallery', 'a.jpg b.jpg c.jpg', 1, 8, 'image', 'tooManyImages'],
  ['chooser', 'a.pdf b.pdf', 1, 9, 'pdf', 'tooManyFiles'],
  ['chooser', 'a.jpg b.pdf', 1, 0, undefined, 'mixedTypes'],
  ['chooser', 'a.bmp', 1, 1, 'pdf', 'mixedTypes'],
  ['chooser', 'a.docx', 1, 0, undefined, 'invalidFormat'],
  ['chooser', 'pdf', 1, 0, undefined, 'invalidFormat'],
  ['chooser', 'a.pdf', 0, 0, undefined, 'invalidFormat'],
  ['gallery', 'a.pdf', 1, 0, undefined, 'invalidFormat'],
  ['chooser', 'a.pdf', MAX_FILE_BYTES, 0, undefined, undefined],
  ['chooser', 'a.jpg', MAX_FILE_BYTES + 1, 0, undefined, 'tooLarge'],
  ['camera', 'a.jpg', MAX_FILE_BYTES + 1, 0, undefined, undefined],
])('%s: %s of %i bytes after %i files of kind %s gives %s', (source, names, size, count, kind, refusal) => {
  const files = names.split(' ').map((name) => ({ name, size }));
  expect(refusalOf(files, source, { count, kind })).toBe(refusal);
});
