import type { Encoder } from '@app/platform/image-encoder';

interface SizeBounds {
  /** In kB of the data URL; also the quality that a larger image starts from. */
  minimum: number;
  maximum: number;
  quality: number;
}

const FIRST_QUALITY = 0.4;

/**
 * Encodes the image within the size bounds, at a quality as close to the first one as possible. If the bounds can't
 * be met, for example in a format without a quality setting, it returns the image at the end of the quality range.
 */
export function encodeWithin(encode: Encoder, { minimum, maximum, quality }: SizeBounds): string {
  const size = (image: string) => image.length / 1024;
  let image = encode(FIRST_QUALITY);
  // A quality above the first one would only make it larger.
  let tried = size(image) > maximum ? Math.min(quality, FIRST_QUALITY) : quality;
  const next = (step: number) => {
    tried = Math.min(1, Math.max(0, tried + step));
    image = encode(tried);
  };
  while (size(image) > maximum && tried > 0) next(-0.01);
  while (size(image) < minimum && tried < 1) next(0.001);
  return image;
}
