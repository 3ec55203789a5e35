import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { filter, take } from 'rxjs';
import type { LoadingController } from '@ionic/angular/loading-controller';
import { OverlayControllers } from './overlay-controllers';

type Look = Pick<Parameters<LoadingController['create']>[0] & object, 'spinner' | 'cssClass'>;

const LOOKS: Record<string, Look> = {
  fullpage: { spinner: null, cssClass: 'custom-loading' },
  pagination: { spinner: 'circular', cssClass: 'infinite-load' },
  searchPagination: { spinner: 'circular', cssClass: 'search-infinite-load' },
};

/** The loading overlay. Any number of `show` calls create one overlay, and one `hide` removes it. */
@Injectable()
export class LoadingOverlay {
  private readonly controllers = inject(OverlayControllers);
  private readonly router = inject(Router);
  private current: Promise<HTMLIonLoadingElement> | null = null;

  /** `type` is used only by the call that creates the overlay. */
  show(type = 'fullpage', message = ''): Promise<HTMLIonLoadingElement> {
    this.current ??= this.present(LOOKS[type] ?? {}, message);
    return this.current;
  }

  /**
   * Like `show`, but leaving the page hides the overlay: Back works under it. The returned function says whether the
   * page was left; the caller then must not call `hide`, which could remove the next page's overlay.
   */
  showOnPage(): () => boolean {
    const shown = this.show();
    const stay = this.router.events
      .pipe(
        filter((event) => event instanceof NavigationStart),
        take(1),
      )
      .subscribe(() => {
        if (this.current === shown) void this.hide();
      });
    return () => stay.closed;
  }

  /** Also removes an overlay that is still being created. Does nothing without one. */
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

/** The sign-out's own overlay, which another request's response must not hide. */
@Injectable({ providedIn: 'root' })
export class SessionOverlay extends LoadingOverlay {}
