import { inject, Injectable } from '@angular/core';
import { AppFiles } from '@app/platform/app-files';
import { DeviceInformation } from '@app/platform/device-information';
import { ImageEncoder } from '@app/platform/image-encoder';
import { fileTime } from '../dates/date-texts';
import { blobOf, contentOf } from './data-url';
import { encodeWithin } from './image-size';
import { reportFailure } from '../diagnostics/report-failure';

/** An image that a screen edits. */
interface ImageFileInfo {
  /** Its path, or its content as a data URL. */
  filePath: string;
  /** The maximum length of its longer side, in pixels. */
  width: number;
  /** For example "image/jpeg". */
  mediaType: string;
  /** The extension, without a dot. */
  fileFormat: string;
  fileName: string;
}

interface SavedFileInfo {
  filePath: string;
  originalFilename: string;
  displayFilename: string;
  fileObj: File;
}

interface ResizedImage {
  base64: string;
  format: string;
  type: string;
}

/** Copies of pictures in the app's own folder, and their size. */
@Injectable({ providedIn: 'root' })
export class ImageFiles {
  private readonly files = inject(AppFiles);
  private readonly encoder = inject(ImageEncoder);
  private readonly device = inject(DeviceInformation);
  private saved = 0;

  /** Several pictures can be saved within one second, so the time alone would not tell them apart. */
  async save(
    info: Pick<ImageFileInfo, 'mediaType' | 'fileFormat' | 'fileName'>,
    dataUrl: string,
  ): Promise<SavedFileInfo> {
    const content = blobOf(dataUrl, info.mediaType);
    const name = `${fileTime(new Date())}-${++this.saved}.${info.fileFormat}`;
    return {
      filePath: await this.files.save(name, content, contentOf(dataUrl)),
      originalFilename: info.fileName,
      displayFilename: name,
      fileObj: new File([content], name, { type: info.mediaType }),
    };
  }

  async removeAll(): Promise<void> {
    try {
      await Promise.all((await this.files.list()).map((name) => this.remove(name)));
    } catch (error) {
      reportFailure('Reading the app’s folder', error);
    }
  }

  /** A missing file counts as removed. */
  async remove(name: string): Promise<void> {
    try {
      await this.files.remove(name);
    } catch (error) {
      reportFailure('Removing a file', error);
    }
  }

  /** Takes a folder's URL and a file name in it, as does `move`. */
  async exists(directory: string, name: string): Promise<boolean> {
    return this.files.exists(`${directory}/${name}`).catch(() => false);
  }

  /** Resolves with the error when the file could not be moved. */
  async move(directory: string, name: string, newDirectory: string, newName: string): Promise<unknown> {
    return this.files
      .move(`${directory}/${name}`, `${newDirectory}/${newName}`)
      .catch((error: unknown) => error);
  }

  async resize(info: ImageFileInfo, minimum = 20, maximum = 200, quality = 0.8): Promise<ResizedImage> {
    const isIos = !this.device.isBrowser && !this.device.isAndroid;
    const { type, format } = isIos
      ? { type: 'image/jpeg', format: 'jpeg' }
      : { type: info.mediaType, format: info.fileFormat };
    const { encode, shrunk } = await this.encoder.draw(info.filePath, info.width, type);
    const bounds = { minimum, maximum, quality: shrunk ? quality : 0.6 };
    return { base64: encodeWithin(encode, bounds), format, type };
  }
}
