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

const POPUP_CLOSING_MS = 300;

/** Something that needs the overlay, with the number of popups that were open when it began. */
interface User {
  popups: number;
}

/**
 * The loading overlay. `during` is the way to use it: each piece of work has it for as long as it runs, however many
 * run at the same time. The older pair `show` and `hide` counts as one more user, whoever calls them.
 */
@Injectable()
export class LoadingOverlay {
  private readonly controllers = inject(OverlayControllers);
  private readonly router = inject(Router);
  private readonly users = new Set<User>();
  private shown?: User;
  private popups = 0;
  private current: Promise<HTMLIonLoadingElement> | null = null;

  /**
   * Shows the overlay while `work` runs. Popups that open meanwhile are not covered by it. It also ends when the student
   * leaves the page, since Back works under it. One who has left before (`isAway`) gets none.
   */
  async during<Result>(work: () => Promise<Result>, isAway = false): Promise<Result> {
    if (isAway) return work();
    const user = { popups: this.popups };
    this.users.add(user);
    void this.update();
    const stay = this.router.events
      .pipe(
        filter((event) => event instanceof NavigationStart),
        take(1),
      )
      .subscribe(() => void this.release(user));
    try {
      return await work();
    } finally {
      stay.unsubscribe();
      await this.release(user);
    }
  }

  /** `type` is used only by the call that creates the overlay. */
  show(type = 'fullpage', message = ''): Promise<HTMLIonLoadingElement> {
    this.shown = { popups: this.popups };
    this.current ??= this.present(LOOKS[type] ?? {}, message);
    return this.current;
  }

  /** Ends what `show` began. Also removes an overlay that is still being created. */
  async hide(): Promise<void> {
    this.shown = undefined;
    await this.update();
  }

  /** For `Popups`: steps aside until the returned function is called. */
  makeWay(): () => void {
    this.popups++;
    void this.update();
    return () => {
      this.popups--;
      // Work that began in a popup and outlives it steps aside for the next one.
      for (const user of [...this.users, this.shown])
        if (user) user.popups = Math.min(user.popups, this.popups);
      // Later, or the overlay would flash when the work ends with the popup.
      setTimeout(() => void this.update(), POPUP_CLOSING_MS);
    };
  }

  private release(user: User): Promise<void> {
    this.users.delete(user);
    return this.update();
  }

  private async update(): Promise<void> {
    const isNeeded = [...this.users, this.shown].some((user) => user && user.popups >= this.popups);
    if (isNeeded) this.current ??= this.present(LOOKS['fullpage'] ?? {}, '');
    else {
      const { current } = this;
      this.current = null;
      if (current) await (await current).dismiss();
    }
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
