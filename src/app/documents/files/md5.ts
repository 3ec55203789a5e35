import { wait } from '@app/core/base/async/wait';
import { md5 } from '@noble/hashes/legacy.js';

const SLICE_BYTES = 2 * 1024 * 1024;
/** Hashing a whole slice at once would freeze a slow phone. */
const PIECE_BYTES = 128 * 1024;

/** The MD5 of a file in Base64, as the Content-MD5 header has it. */
export async function getMD5(file: Blob): Promise<string> {
  const hash = md5.create();
  for (let start = 0; start < file.size; start += SLICE_BYTES) {
    const slice = new Uint8Array(await file.slice(start, start + SLICE_BYTES).arrayBuffer());
    for (let offset = 0; offset < slice.length; offset += PIECE_BYTES) {
      if (offset) await wait();
      hash.update(slice.subarray(offset, offset + PIECE_BYTES));
    }
  }
  return btoa(String.fromCharCode(...hash.digest()));
}
