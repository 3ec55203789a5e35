import { fileTime } from '@app/core/base/dates/date-texts';
import { drawImage } from '../files/draw-image';
import { contentOf } from '../files/file-content';
import { extensionOf, fileSize } from '../files/file-names';
import { RESIZE_BY_SOURCE } from '../files/image-sizes';
import { inspectPdf } from '../files/pdf-check';
import { kindOf, type PickedDocument } from '../state/picked-document';
import { MAX_FILE_BYTES, mediaTypeOf, PickRefused, type PickSource } from './pick-rules';

let copies = 0;

/** The time alone would not tell the files of one pick apart. */
const nameOfCopy = (name: string): string => `${fileTime(new Date())}-${++copies}.${extensionOf(name)}`;

async function bytesToUpload(file: File, source: PickSource, isPassport: boolean): Promise<Blob> {
  const mediaType = mediaTypeOf(file.name);
  const isPdf = kindOf(mediaType) === 'pdf';
  // A passport from the chooser keeps its resolution, so that the backend can read it.
  if (!isPdf && !(isPassport && source === 'chooser'))
    return drawImage(file, { mediaType, resize: RESIZE_BY_SOURCE[source] });
  // A copy, because the original may change or become unreadable before the upload.
  const copy = new Blob([await file.arrayBuffer()], { type: mediaType });
  const state = isPdf ? await inspectPdf(copy) : 'readable';
  if (state !== 'readable') throw new PickRefused(state === 'locked' ? 'locked' : 'invalidFormat');
  return copy;
}

export async function prepareFile(
  file: File,
  source: PickSource,
  isPassport: boolean,
  takenNames: string[],
): Promise<PickedDocument> {
  const bytes = await bytesToUpload(file, source, isPassport);
  if (bytes.size > MAX_FILE_BYTES) throw new PickRefused('tooLarge');
  const mediaType = mediaTypeOf(file.name);
  const name = file.name.replaceAll('%20', '');
  const fromChooser = source === 'chooser';
  // Two photos of a camera can have one name, and the storage would keep only the second.
  const isTaken = takenNames.some((taken) => taken.toLowerCase() === name.toLowerCase());
  return {
    ...(await contentOf(bytes, mediaType)),
    mediaType,
    fileName: fromChooser || isTaken ? nameOfCopy(name) : name,
    displayFilename: name,
    size: fileSize(fromChooser ? file.size : bytes.size),
    serialNo: null,
  };
}
