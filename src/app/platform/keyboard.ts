import { inject, Injectable } from '@angular/core';
import { DeviceInformation } from './device-information';
import { NativePlugins } from './native-plugins';

@Injectable({ providedIn: 'root' })
export class Keyboard {
  private readonly plugins = inject(NativePlugins);
  private readonly device = inject(DeviceInformation);

  /** The bar with Done and the arrows above the keys. Android has none. */
  async showAccessoryBar(): Promise<void> {
    if (!this.device.isAndroid)
      await this.plugins.get('Keyboard')?.setAccessoryBarVisible({ isVisible: true });
  }
}
