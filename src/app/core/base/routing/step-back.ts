import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { paths } from './paths';

/** What a back arrow does. */
@Injectable({ providedIn: 'root' })
export class StepBack {
  private readonly location = inject(Location);
  private readonly router = inject(Router);

  /** A page that a message or a link has opened may have nothing under it: then home opens. */
  go(): void {
    const { navigation } = window as { navigation?: { canGoBack: boolean } };
    if (navigation?.canGoBack === false) void this.router.navigateByUrl(paths.home, { replaceUrl: true });
    else this.location.back();
  }
}
