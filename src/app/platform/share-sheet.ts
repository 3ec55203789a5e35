import { Injectable } from '@angular/core';
import { Share } from '@capacitor/share';

export interface ShareContent {
  message: string;
  url: string;
  subject: string;
  chooserTitle: string;
}

/** The phone's own sheet for sharing. */
@Injectable({ providedIn: 'root' })
export class ShareSheet {
  /** Resolves with the app that the student chose, the empty text when the sheet was closed; rejects where there is no sheet. */
  async share({ message, url, subject, chooserTitle }: ShareContent): Promise<{ app: string }> {
    try {
      const { activityType } = await Share.share({
        text: message,
        title: subject,
        dialogTitle: chooserTitle,
        ...(url && { url }),
      });
      // A browser tells that something was shared, not with which app.
      return { app: activityType ?? 'browser' };
    } catch (error) {
      const closed = error instanceof Error && /cancel|abort/i.test(`${error.name} ${error.message}`);
      if (closed) return { app: '' };
      throw error;
    }
  }
}
