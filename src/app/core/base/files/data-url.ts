const BASE64 = ';base64,';

/** The part of a data URL that holds the content, in Base64. */
export const contentOf = (dataUrl: string): string => dataUrl.slice(dataUrl.indexOf(BASE64) + BASE64.length);

/** The content of a data URL. Decoded in slices, to avoid an array as long as the image. */
export function blobOf(dataUrl: string, type = '', sliceSize = 512): Blob {
  const bytes = atob(contentOf(dataUrl));
  const slices: Uint8Array<ArrayBuffer>[] = [];
  for (let start = 0; start < bytes.length; start += sliceSize)
    slices.push(Uint8Array.from(bytes.slice(start, start + sliceSize), (byte) => byte.charCodeAt(0)));
  return new Blob(slices, { type });
}
