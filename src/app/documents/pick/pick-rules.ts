import { extensionOf } from '../files/file-names';
import { type DocumentKind, kindOf } from '../state/picked-document';

// The labels `tooManyImages`, `tooManyFiles` and `tooLarge` in en.json repeat these limits, and the backend's signed
// upload form has a size limit of its own (locally in local-backend/documents/signed-form.ts).
export const MAX_FILES = 10;
const MAX_FILE_MB = 5;
export const MAX_FILE_BYTES = MAX_FILE_MB * 1024 * 1024;
export const MAX_FILE_SIZE_TEXT = `${MAX_FILE_MB}MB`;

export type PickSource = 'camera' | 'gallery' | 'chooser';
export type Refusal =
  'tooManyImages' | 'tooManyFiles' | 'locked' | 'mixedTypes' | 'invalidFormat' | 'tooLarge';

/** One refused file keeps the whole pick out of the preview. */
export class PickRefused extends Error {
  constructor(readonly refusal: Refusal) {
    super(refusal);
  }
}

const MEDIA_TYPES = new Map([
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['png', 'image/png'],
  ['bmp', 'image/bmp'],
  ['pdf', 'application/pdf'],
]);

/** The formats that a document's requirements name. */
export const FORMATS_TEXT = 'PNG, PDF, JPG';

/** By the extension, because choosers differ in what they report. Empty for a format that is not accepted. */
export const mediaTypeOf = (name: string): string =>
  (name.includes('.') && MEDIA_TYPES.get(extensionOf(name).toLowerCase())) || '';

export const acceptedTypes = (kind: DocumentKind | undefined): string[] =>
  kind ? [kind === 'pdf' ? 'application/pdf' : 'image/*'] : ['application/pdf', 'image/*'];

/** What can be checked without reading the files. `held` describes the files that were picked before. */
export function refusalOf(
  files: Pick<File, 'name' | 'size'>[],
  source: PickSource,
  held: { count: number; kind: DocumentKind | undefined },
): Refusal | undefined {
  if (held.count + files.length > MAX_FILES) return source === 'gallery' ? 'tooManyImages' : 'tooManyFiles';
  if (files.some(({ name, size }) => !size || !mediaTypeOf(name))) return 'invalidFormat';
  const kinds = new Set(files.map(({ name }) => kindOf(mediaTypeOf(name))));
  if (source !== 'chooser' && kinds.has('pdf')) return 'invalidFormat';
  if (held.kind) kinds.add(held.kind);
  if (kinds.size > 1) return 'mixedTypes';
  // The limit applies to photos once they are scaled down, as a phone delivers them.
  if (source === 'chooser' && files.some(({ size }) => size > MAX_FILE_BYTES)) return 'tooLarge';
  return undefined;
}
