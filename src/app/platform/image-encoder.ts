import { Injectable } from '@angular/core';

/** Draws a picture and gives it as a data URL; the quality goes from 0 to 1. */
export type Encoder = (quality: number) => string;

@Injectable({ providedIn: 'root' })
export class ImageEncoder {
  /** Loads the picture and draws it so that its longer side has at most `longest` pixels. */
  async draw(
    source: string,
    longest: number,
    mediaType: string,
  ): Promise<{ encode: Encoder; shrunk: boolean }> {
    const image = new Image();
    image.src = source;
    await image.decode();
    const { naturalWidth: width, naturalHeight: height } = image;
    const scale = Math.min(1, longest / Math.max(width, height));
    const canvas = document.createElement('canvas');
    canvas.width = Math.round(width * scale);
    canvas.height = Math.round(height * scale);
    canvas.getContext('2d')?.drawImage(image, 0, 0, canvas.width, canvas.height);
    return { encode: (quality) => canvas.toDataURL(mediaType, quality), shrunk: scale < 1 };
  }
}
