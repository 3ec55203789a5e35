import { inject, Injectable } from '@angular/core';
import type { CameraErrorCode, MediaResult } from '@capacitor/camera';
import { ExpectedFailure } from './expected-failure';
import { openFileInput } from './file-input';
import { readNativeFile } from './native-file';
import { errorCodeOf, NativePlugins } from './native-plugins';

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

async function filesOf(photos: Promise<MediaResult[]>): Promise<File[]> {
  const results = await photos.catch((error: unknown) => {
    const code = errorCodeOf(error) as ErrorCode;
    if (CANCELLED.includes(code)) return [];
    if (DENIED.includes(code)) throw new CameraPermissionError('No access to the camera or the photos');
    throw new ExpectedFailure(`The camera plugin failed: ${code}`);
  });
  return Promise.all(results.map(({ webPath }) => readNativeFile(webPath)));
}

/** The camera and the photo gallery. Each file has a name with an extension, and a media type. */
@Injectable({ providedIn: 'root' })
export class Camera {
  private readonly plugins = inject(NativePlugins);

  /** Undefined when the student cancels. Rejects with a `CameraPermissionError` when access is denied. */
  async takePhoto(options: PhotoOptions): Promise<File | undefined> {
    const camera = this.plugins.get('Camera');
    if (!camera) return (await openFileInput({ accept: 'image/*', capture: true }))[0];
    const taken = camera.takePhoto({ ...pluginOptions(options), saveToGallery: false });
    const [photo] = await filesOf(taken.then((one) => [one]));
    if (photo) await this.removeCopy(await taken);
    return photo;
  }

  /** An empty list when the student cancels. Browsers and older phones can't enforce `limit`, so the caller counts too. */
  chooseFromGallery({ limit, ...options }: PhotoOptions & { limit: number }): Promise<File[]> {
    const camera = this.plugins.get('Camera');
    if (!camera) return openFileInput({ accept: 'image/*', multiple: limit > 1 });
    const chosen = camera.chooseFromGallery({
      ...pluginOptions(options),
      allowMultipleSelection: limit > 1,
      limit,
    });
    return filesOf(chosen.then(({ results }) => results));
  }

  /** The plugin leaves the photo, which may show a passport, in the app's cache. The photo is usable either way. */
  private async removeCopy({ uri }: MediaResult): Promise<void> {
    const filesystem = this.plugins.get('Filesystem');
    if (uri) await filesystem?.deleteFile({ path: uri }).catch(() => undefined);
  }
}
