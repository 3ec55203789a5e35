import { inject, Injectable } from '@angular/core';
import type { LoadingController } from '@ionic/angular/loading-controller';
import { OverlayControllers } from './overlay-controllers';

type Look = Pick<Parameters<LoadingController['create']>[0] & object, 'spinner' | 'cssClass'>;

const LOOKS: Record<string, Look> = {
  fullpage: { spinner: null, cssClass: 'custom-loading' },
  pagination: { spinner: 'circular', cssClass: 'infinite-load' },
  searchPagination: { spinner: 'circular', cssClass: 'search-infinite-load' },
};

/** One overlay that says "wait". Any number of shows make one overlay, and one hide takes it away. */
@Injectable()
export class LoadingOverlay {
  private readonly controllers = inject(OverlayControllers);
  private current: Promise<HTMLIonLoadingElement> | null = null;

  /** `type` counts only for the show that makes the overlay. */
  show(type = 'fullpage', message = ''): Promise<HTMLIonLoadingElement> {
    this.current ??= this.present(LOOKS[type] ?? {}, message);
    return this.current;
  }

  /** Also takes away an overlay that is still being made. Does nothing without one. */
  async hide(): Promise<void> {
    const current = this.current;
    this.current = null;
    if (current) await (await current).dismiss();
  }

  private async present(look: Look, message: string): Promise<HTMLIonLoadingElement> {
    const controller = await this.controllers.loading();
    const overlay = await controller.create({
      ...look,
      message,
      showBackdrop: false,
      animated: false,
      htmlAttributes: { 'aria-label': message || 'Please wait' },
    });
    await overlay.present();
    return overlay;
  }
}

/** The overlay that screens share. */
@Injectable({ providedIn: 'root' })
export class SharedOverlay extends LoadingOverlay {}

/** The overlay of a sign-out, which no answer of another request may take away. */
@Injectable({ providedIn: 'root' })
export class SessionOverlay extends LoadingOverlay {}
