import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

/** The token with which Firebase Cloud Messaging reaches this phone. */
@Injectable({ providedIn: 'root' })
export class MessagingToken {
  private readonly plugins = inject(NativePlugins);

  /** Undefined where there is none, as in a browser. */
  async request(): Promise<string | undefined> {
    const answer = await this.plugins.get('FirebaseMessaging')?.getToken();
    return answer?.token;
  }
}
