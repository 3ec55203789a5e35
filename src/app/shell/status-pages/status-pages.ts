import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { type NavigationExtras, Router } from '@angular/router';

/** Pages that stand in the way of the app for a while: maintenance, updates, no connection. */
@Injectable({ providedIn: 'root' })
export class StatusPages {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  /** Those that lie over a page to which one step back leads. */
  private readonly overAPage = new Set<string>();

  /** `replaceUrl` puts the page in the place of the one in view. Opened again, it takes its own place. */
  async open(path: string, extras: NavigationExtras = {}): Promise<void> {
    const again = this.isInView(path);
    if (!again) {
      this.overAPage.delete(path);
      if (this.router.navigated && !extras.replaceUrl) this.overAPage.add(path);
    }
    await this.router.navigate([path], again ? { ...extras, replaceUrl: true } : extras);
  }

  isInView(...paths: string[]): boolean {
    return paths.some((path) => this.router.url.startsWith(path));
  }

  /** Back to the page that lies under the status page; to the start where there is none. Does nothing elsewhere. */
  leave(...paths: string[]): void {
    if (!this.isInView(...paths)) return;
    if (this.isInView(...this.overAPage)) this.location.back();
    else void this.router.navigateByUrl('/', { replaceUrl: true });
  }
}
