import { Injectable } from '@angular/core';
import { ExpectedFailure } from './expected-failure';
import { openFileInput } from './file-input';

/** The size in pixels that the caller needs. A phone scales its photos down to it; a browser gives the original. */
export interface PhotoOptions {
  width: number;
  height?: number;
  /** From 0 to 100. */
  quality: number;
}

/** The student has not allowed the app to use the camera. */
export class CameraPermissionError extends ExpectedFailure {}

/** The camera and the photo gallery. Each file has a name with an extension, and a media type. */
@Injectable({ providedIn: 'root' })
export class Camera {
  /** Undefined when the student cancels. Rejects with a `CameraPermissionError` when access is denied. */
  async takePhoto(_options: PhotoOptions): Promise<File | undefined> {
    const [photo] = await openFileInput({ accept: 'image/*', capture: true });
    return photo;
  }

  /** An empty list when the student cancels. A browser can't enforce `limit`, so the caller counts too. */
  chooseFromGallery({ limit }: PhotoOptions & { limit: number }): Promise<File[]> {
    return openFileInput({ accept: 'image/*', multiple: limit > 1 });
  }
}
