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
    const controller = await this.controllers.toasts();
    const toast = await controller.create({
      message,
      position,
      cssClass,
      duration,
      mode: 'md',
      ...(position === 'bottom' && { positionAnchor: lowerEdge() }),
      htmlAttributes: { 'aria-label': message },
    });
    await toast.present();
  }
}

/** The visible tab bar or footer: a toast must not cover its buttons. */
function lowerEdge(): HTMLElement | undefined {
  const topOf = (bar: HTMLElement) => bar.getBoundingClientRect().top;
  return [...document.querySelectorAll<HTMLElement>('ion-footer, ion-tab-bar')]
    .filter(({ offsetParent }) => offsetParent)
    .sort((a, b) => topOf(a) - topOf(b))[0];
}
