import { inject, Injectable } from '@angular/core';
import { DeviceInformation } from '@app/platform/device-information';
import { ShareSheet } from '@app/platform/share-sheet';

/** Shares a text and the link that belongs to it. */
@Injectable({ providedIn: 'root' })
export class Sharing {
  private readonly device = inject(DeviceInformation);
  private readonly sheet = inject(ShareSheet);

  /** `app` is an empty string when the student closed the sheet. Rejects where sharing fails. */
  share(text: string, link: string, chooserTitle = ''): Promise<{ app: string }> {
    // Android joins text and link itself; elsewhere some apps would take only one of them.
    const content = this.device.isAndroid
      ? { message: text, url: link }
      : { message: `${text} ${link}`, url: '' };
    return this.sheet.share({ ...content, subject: 'Pathora', chooserTitle });
  }
}
