const HEADER_BYTES = 54;

/** A 24-bit BMP file. A canvas can read the format, but answers with PNG data when asked to write it. */
export function encodeBmp({ width, height, data }: ImageData): Blob {
  const rowBytes = Math.ceil((width * 3) / 4) * 4;
  const bytes = new Uint8Array(HEADER_BYTES + rowBytes * height);
  const header = new DataView(bytes.buffer);
  bytes.set([0x42, 0x4d]);
  header.setUint32(2, bytes.length, true);
  header.setUint32(10, HEADER_BYTES, true);
  header.setUint32(14, 40, true);
  header.setInt32(18, width, true);
  header.setInt32(22, height, true);
  header.setUint16(26, 1, true);
  header.setUint16(28, 24, true);
  // Rows run from the bottom up, and pixels are blue, green, red.
  for (let y = 0; y < height; y++) {
    const row = HEADER_BYTES + (height - 1 - y) * rowBytes;
    for (let x = 0; x < width; x++)
      for (let channel = 0; channel < 3; channel++)
        bytes[row + x * 3 + channel] = data[(y * width + x) * 4 + 2 - channel] ?? 0;
  }
  return new Blob([bytes], { type: 'image/bmp' });
}
