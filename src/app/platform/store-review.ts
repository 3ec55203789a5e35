import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

/** The app store's own dialog in which students rate the app. Only a phone has it. */
@Injectable({ providedIn: 'root' })
export class StoreReview {
  private readonly plugins = inject(NativePlugins);

  private get sdk() {
    return this.plugins.get('InAppReview');
  }

  get isSupported(): boolean {
    return this.sdk !== undefined;
  }

  /**
   * Resolves when the store has accepted the request. It never reveals whether it showed the dialog, or the rating.
   */
  async request(): Promise<void> {
    await this.sdk?.requestReview();
  }
}
