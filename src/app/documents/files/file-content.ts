import { kindOf, type PickedDocument } from '../state/picked-document';
import { drawImage } from './draw-image';
import { within } from './image-sizes';
import { getMD5 } from './md5';

const THUMBNAIL = within({ width: 360, height: 480 });

type FileContent = Pick<PickedDocument, 'fileObj' | 'contentMD5' | 'convertedSrc'>;

/** The bytes of a file with their digest and thumbnail, which must always change together. */
export async function contentOf(fileObj: Blob, mediaType: string): Promise<FileContent> {
  const contentMD5 = await getMD5(fileObj);
  if (kindOf(mediaType) === 'pdf') return { fileObj, contentMD5, convertedSrc: '' };
  const thumbnail = await drawImage(fileObj, { mediaType: 'image/jpeg', resize: THUMBNAIL });
  return { fileObj, contentMD5, convertedSrc: URL.createObjectURL(thumbnail) };
}
