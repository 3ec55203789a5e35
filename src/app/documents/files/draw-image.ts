import { ExpectedFailure } from '@app/platform/expected-failure';
import { encodeBmp } from './bmp';
import type { Resize } from './image-sizes';

const QUALITY_RATIO = 0.92;

interface Drawing {
  /** Of the result. */
  mediaType: string;
  resize?: Resize;
  /** Clockwise: 0, 90, 180 or 270. */
  degree?: number;
}

/** Redraws an image, upright as its EXIF orientation says. Rejects when the browser can't read it. */
export async function drawImage(
  image: Blob,
  { mediaType, resize = (size) => size, degree = 0 }: Drawing,
): Promise<Blob> {
  const bitmap = await createImageBitmap(image).catch(() => {
    throw new ExpectedFailure('the image is unreadable');
  });
  const canvas = document.createElement('canvas');
  try {
    const { width, height } = resize(bitmap);
    [canvas.width, canvas.height] = degree % 180 ? [height, width] : [width, height];
    const context = canvas.getContext('2d');
    if (!context) throw new ExpectedFailure('the image is too large to draw');
    // Transparent areas would turn black in a format without transparency.
    context.fillStyle = 'white';
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.imageSmoothingQuality = 'high';
    context.translate(canvas.width / 2, canvas.height / 2);
    context.rotate((degree * Math.PI) / 180);
    context.drawImage(bitmap, -width / 2, -height / 2, width, height);
    return await encode(context, mediaType);
  } finally {
    // A 12-megapixel bitmap takes 48 MB: it can't wait for the garbage collector.
    bitmap.close();
    canvas.width = 0;
  }
}

async function encode(context: CanvasRenderingContext2D, mediaType: string): Promise<Blob> {
  const { canvas } = context;
  if (mediaType === 'image/bmp') return encodeBmp(context.getImageData(0, 0, canvas.width, canvas.height));
  const image = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, mediaType, QUALITY_RATIO));
  if (!image) throw new ExpectedFailure('the image could not be encoded');
  return image;
}
