import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { paths } from './paths';

/** The browser goes back asynchronously; a second tap that soon would take a second step. */
const DOUBLE_TAP_MS = 400;

/** What a back arrow does. */
@Injectable({ providedIn: 'root' })
export class StepBack {
  private readonly location = inject(Location);
  private readonly router = inject(Router);
  private lastStepMs = -Infinity;

  /** A page that a message or a link has opened may have nothing under it: then home opens. */
  go(): void {
    if (performance.now() - this.lastStepMs < DOUBLE_TAP_MS) return;
    this.lastStepMs = performance.now();
    const { navigation } = window as { navigation?: { canGoBack: boolean } };
    if (navigation?.canGoBack === false) void this.router.navigateByUrl(paths.home, { replaceUrl: true });
    else this.location.back();
  }
}
