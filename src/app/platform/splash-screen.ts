import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

@Injectable({ providedIn: 'root' })
export class SplashScreen {
  private readonly plugins = inject(NativePlugins);

  async hide(): Promise<void> {
    await this.plugins.get('SplashScreen')?.hide();
  }
}
