import { inject, Injectable } from '@angular/core';
import { OverlayControllers } from './overlay-controllers';
import { escapeHtml } from '../labels/text-pipes';

export type ToastPosition = 'top' | 'middle' | 'bottom';

export const SHORT_TOAST_MS = 2000;
export const LONG_TOAST_MS = 5000;

@Injectable({ providedIn: 'root' })
export class Toasts {
  private readonly controllers = inject(OverlayControllers);
  private current?: HTMLIonToastElement;

  async show(
    message: string,
    position: ToastPosition = 'bottom',
    cssClass = '',
    durationMs = SHORT_TOAST_MS,
  ): Promise<void> {
    const controller = await this.controllers.toasts();
    // Their texts would overlap.
    await this.close();
    const toast = await controller.create({
      message: escapeHtml(message),
      position,
      cssClass,
      duration: durationMs,
      mode: 'md',
      ...(position === 'bottom' && { positionAnchor: lowerEdge() }),
      htmlAttributes: { role: 'region', 'aria-label': message },
    });
    // Ionic would count it as the topmost popup, and Android's Back would not close the popup below.
    toast.overlayIndex = 0;
    this.current = toast;
    await toast.present();
  }

  /** At the next attempt, whose success may show no toast: that of a failure before it would still be there. */
  async close(): Promise<void> {
    await this.current?.dismiss();
  }
}

/** The visible tab bar or footer: a toast must not cover its buttons. */
function lowerEdge(): HTMLElement | undefined {
  const topOf = (bar: HTMLElement) => bar.getBoundingClientRect().top;
  return [...document.querySelectorAll<HTMLElement>('ion-footer, ion-tab-bar')]
    .filter(({ offsetParent }) => offsetParent)
    .sort((a, b) => topOf(a) - topOf(b))[0];
}
