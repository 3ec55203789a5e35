import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

interface InAppReviewPlugin {
  requestReview(): Promise<void>;
}

/** The app store's own dialog in which students rate the app. Only a phone has it. */
@Injectable({ providedIn: 'root' })
export class StoreReview {
  private readonly plugins = inject(NativePlugins);

  private get sdk(): InAppReviewPlugin | undefined {
    return this.plugins.get<InAppReviewPlugin>('InAppReview');
  }

  get isSupported(): boolean {
    return this.sdk !== undefined;
  }

  /** Resolves when the store has taken the request. Whether it shows the dialog, and what is answered, it never tells. */
  async request(): Promise<void> {
    await this.sdk?.requestReview();
  }
}
