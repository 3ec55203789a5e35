import { inject, Injectable } from '@angular/core';
import { ExpectedFailure } from './expected-failure';
import { NativePlugins } from './native-plugins';

export interface ShareContent {
  message: string;
  url: string;
  subject: string;
  chooserTitle: string;
}

/** Both the plugin and a browser report a closed sheet as an error. */
function ignoreClosing(error: unknown): undefined {
  if (error instanceof Error && /cancel|abort/i.test(`${error.name} ${error.message}`)) return undefined;
  throw error;
}

/** The phone's own sheet for sharing. */
@Injectable({ providedIn: 'root' })
export class ShareSheet {
  private readonly plugins = inject(NativePlugins);

  /** Resolves with the app that the student chose, an empty string when the sheet was closed; rejects where there is no sheet. */
  async share({ message, url, subject, chooserTitle }: ShareContent): Promise<{ app: string }> {
    const content = { text: message, title: subject, ...(url && { url }) };
    const sheet = this.plugins.get('Share');
    if (!sheet && !navigator.share) throw new ExpectedFailure('This browser has no share sheet');
    // A browser reports that something was shared, but not with which app.
    const app = sheet
      ? sheet.share({ ...content, dialogTitle: chooserTitle }).then(({ activityType }) => activityType)
      : navigator.share(content).then(() => 'browser');
    return { app: (await app.catch(ignoreClosing)) ?? '' };
  }

  /** On a phone only. Takes the URL that `AppFiles.save` returns. */
  async shareFile(fileUrl: string): Promise<void> {
    await this.plugins
      .get('Share')
      ?.share({ files: [fileUrl] })
      .catch(ignoreClosing);
  }
}
