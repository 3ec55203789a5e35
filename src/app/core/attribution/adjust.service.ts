import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Attribution } from '@app/platform/attribution';
import { local } from '../storage/text-store';
import { isBlankOrNull } from '../validation/blank';

/** Through which links students come, and where such a link leads once they are signed in. */
@Injectable({ providedIn: 'root' })
export class AdjustService {
  private readonly attribution = inject(Attribution);
  private readonly router = inject(Router);

  adjustEventTracking(eventToken: string): void {
    this.attribution.trackEvent(eventToken);
  }

  /** After a sign-in: the page of the link that had to wait for it, else the home page. */
  async homeNavigation(): Promise<void> {
    const waiting = local.get('adjustURL');
    await this.router.navigateByUrl(isBlankOrNull(waiting) ? '/home' : waiting);
  }
}
