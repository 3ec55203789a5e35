import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { NativePlugins } from './native-plugins';

export interface DeviceFacts {
  /** "android" or "ios"; undefined in a browser, which has no device plugin. */
  platform?: string;
  osVersion: string;
  model: string;
  manufacturer: string;
  /** The installation's own id, where the phone gives one. */
  id?: string;
}

/** Information about the device. */
@Injectable({ providedIn: 'root' })
export class DeviceInformation {
  private readonly plugins = inject(NativePlugins);
  private known: DeviceFacts = { osVersion: '', model: '', manufacturer: '' };

  /** The facts as last read; `read()` has to be awaited once at start. */
  get facts(): DeviceFacts {
    return this.known;
  }

  get isBrowser(): boolean {
    return this.facts.platform === undefined;
  }

  get isAndroid(): boolean {
    return this.facts.platform?.toLowerCase() === 'android';
  }

  async read(): Promise<DeviceFacts> {
    if (Capacitor.isNativePlatform()) {
      const device = this.plugins.get('Device');
      // The app starts even if the phone withholds some of these.
      const [info, id] = await Promise.all([
        device?.getInfo().catch(() => undefined),
        device?.getId().catch(() => undefined),
      ]);
      this.known = {
        platform: Capacitor.getPlatform(),
        osVersion: info?.osVersion ?? '',
        model: info?.model ?? '',
        manufacturer: info?.manufacturer ?? '',
        id: id?.identifier,
      };
    }
    return this.known;
  }
}
