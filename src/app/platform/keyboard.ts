import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Keyboard as NativeKeyboard } from '@capacitor/keyboard';

@Injectable({ providedIn: 'root' })
export class Keyboard {
  /** The bar with Done and the arrows above the keys. */
  async showAccessoryBar(): Promise<void> {
    if (Capacitor.getPlatform() === 'ios') await NativeKeyboard.setAccessoryBarVisible({ isVisible: true });
  }
}
