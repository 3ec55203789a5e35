import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { watchPage } from '@app/core/base/routing/watch-page';

/** Runs requests under the loading overlay, which goes when the student leaves the page by Back. */
@Injectable({ providedIn: 'root' })
export class PageTask {
  private readonly overlay = inject(SharedOverlay);
  private readonly router = inject(Router);

  /** After each request the task asks `hasLeft`: it must then store, show and open nothing more. */
  async run<Result>(task: (hasLeft: () => boolean) => Promise<Result>): Promise<Result> {
    const isOverlayGone = this.overlay.showOnPage();
    try {
      return await task(watchPage(this.router));
    } finally {
      if (!isOverlayGone()) await this.overlay.hide();
    }
  }
}
