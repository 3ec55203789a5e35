import { inject, Injectable } from '@angular/core';
import type { CameraErrorCode } from '@capacitor/camera';
import { ExpectedFailure } from './expected-failure';
import { openFileInput } from './file-input';
import { readNativeFile } from './native-file';
import { errorCodeOf, NativePlugins } from './native-plugins';
import { PickedCopies } from './picked-copies';

/** The size in pixels that the caller needs. Only a phone that is given both sides scales down, so the caller does too. */
interface PhotoOptions {
  width: number;
  height?: number;
  /** From 0 to 100. */
  quality: number;
}

/** The student has not allowed the app to use the camera. */
export class CameraPermissionError extends ExpectedFailure {}

type ErrorCode = `${CameraErrorCode}`;
/** Each for the camera and for the gallery. */
const DENIED: ErrorCode[] = ['OS-PLUG-CAMR-0003', 'OS-PLUG-CAMR-0005'];
const CANCELLED: ErrorCode[] = ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0020'];

const pluginOptions = ({ width, height, quality }: PhotoOptions) => ({
  quality,
  correctOrientation: true,
  ...(height && { targetWidth: width, targetHeight: height }),
});

function rethrowUnlessCancelled(error: unknown): undefined {
  const code = errorCodeOf(error) as ErrorCode;
  if (CANCELLED.includes(code)) return undefined;
  if (DENIED.includes(code)) throw new CameraPermissionError('No access to the camera or the photos');
  throw new ExpectedFailure(`The camera plugin failed: ${code}`);
}

/** The camera and the photo gallery. Each file has a name with an extension, and a media type. */
@Injectable({ providedIn: 'root' })
export class Camera {
  private readonly plugins = inject(NativePlugins);
  private readonly copies = inject(PickedCopies);

  /** Undefined when the student cancels. Rejects with a `CameraPermissionError` when access is denied. */
  async takePhoto(options: PhotoOptions): Promise<File | undefined> {
    const camera = this.plugins.get('Camera');
    if (!camera) return (await openFileInput({ accept: 'image/*', capture: true }))[0];
    const photo = await camera
      .takePhoto({ ...pluginOptions(options), saveToGallery: false })
      .catch(rethrowUnlessCancelled);
    return photo && readNativeFile(photo.webPath).finally(() => this.copies.remove(photo.uri));
  }

  /** An empty list when the student cancels. Browsers and older phones can't enforce `limit`, so the caller counts too. */
  async chooseFromGallery({ limit, ...options }: PhotoOptions & { limit: number }): Promise<File[]> {
    const camera = this.plugins.get('Camera');
    if (!camera) return openFileInput({ accept: 'image/*', multiple: limit > 1 });
    const chosen = await camera
      .chooseFromGallery({ ...pluginOptions(options), allowMultipleSelection: limit > 1, limit })
      .catch(rethrowUnlessCancelled);
    const photos = chosen?.results ?? [];
    return Promise.all(photos.map(({ webPath }) => readNativeFile(webPath))).finally(() =>
      this.copies.removeCached(photos.map(({ uri }) => uri)),
    );
  }
}
