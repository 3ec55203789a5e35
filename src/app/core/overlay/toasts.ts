import { inject, Injectable } from '@angular/core';
import { OverlayControllers } from './overlay-controllers';

export type ToastPosition = 'top' | 'middle' | 'bottom';

@Injectable({ providedIn: 'root' })
export class Toasts {
  private readonly controllers = inject(OverlayControllers);

  async show(
    message: string,
    position: ToastPosition = 'bottom',
    cssClass = '',
    duration = 2000,
  ): Promise<void> {
    // The tab bar is the lower edge of the pages that have one.
    const tabBar = position === 'bottom' ? document.querySelector<HTMLElement>('ion-tab-bar') : null;
    const controller = await this.controllers.toasts();
    const toast = await controller.create({
      message,
      position,
      cssClass,
      duration,
      mode: 'md',
      ...(tabBar?.offsetParent && { positionAnchor: tabBar }),
      htmlAttributes: { 'aria-label': message },
    });
    await toast.present();
  }
}
