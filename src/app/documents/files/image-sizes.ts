/**
 * Works out the size at which an image is drawn. Both sides are scaled by the same ratio and
 * rounded down, and an image that already fits its limit is not enlarged.
 */
interface Size {
  width: number;
  height: number;
}

export type Resize = (size: Size) => Size;

/** In pixels: enough to read a page, and far below the size limit of a file. */
export const UPLOAD_SIZE: Size = { width: 800, height: 1200 };

function shrink({ width, height }: Size, to: number, from: number): Size {
  // A strip of 5000 x 1 limited to a width of 800 would get a height of 0, so a side keeps at
  // least one pixel.
  const side = (pixels: number) => (from > to ? Math.max(1, Math.floor((pixels * to) / from)) : pixels);
  return { width: side(width), height: side(height) };
}

const limitWidth: Resize = (size) => shrink(size, UPLOAD_SIZE.width, size.width);
const limitHeight: Resize = (size) => shrink(size, UPLOAD_SIZE.height, size.height);

/**
 * Cross-multiplying compares the proportions without a division. For 900 x 1000 in 800 x 1200,
 * 1,080,000 exceeds 800,000, so the width decides and the result is 800 x 888.
 */
export const within =
  (box: Size): Resize =>
  (size) =>
    size.width * box.height > size.height * box.width
      ? shrink(size, box.width, size.width)
      : shrink(size, box.height, size.height);

export const RESIZE_BY_SOURCE = {
  camera: within(UPLOAD_SIZE),
  gallery: limitWidth,
  // Only the longer side is limited: 900 x 1000 stays as it is, although it is wider than 800. A
  // square counts as tall.
  chooser: (size) => (size.width > size.height ? limitWidth(size) : limitHeight(size)),
} satisfies Record<string, Resize>;
