import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

/** XtremePush: push messages, the message inbox and the tags by which students are addressed. */
@Injectable({ providedIn: 'root' })
export class PushMessages {
  private readonly plugins = inject(NativePlugins);

  private get sdk() {
    return this.plugins.global('XtremePush');
  }

  register(options: Record<string, unknown>): void {
    this.sdk?.register(options);
  }

  hitTag(tag: string, value: string): void {
    this.sdk?.hitTag(tag, value);
  }

  setUser(id: string): void {
    this.sdk?.setUser(id);
  }

  openInbox(): void {
    this.sdk?.openInbox();
  }
}
