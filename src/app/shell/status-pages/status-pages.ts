import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { EventType, type NavigationExtras, Router } from '@angular/router';
import { filter, first } from 'rxjs';

/** Pages that stand in the way of the app for a while: maintenance, updates, no connection. */
@Injectable({ providedIn: 'root' })
export class StatusPages {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  /** Those that lie over a page to which one step back leads. */
  private readonly overAPage = new Set<string>();
  /** Every one that this run has opened. */
  private readonly opened = new Set<string>();
  /** Those whose reason is over. Under another page one may still lie in the history. */
  private readonly done = new Set<string>();
  /** Resolves when the last one is in view. */
  private opening: Promise<unknown> = Promise.resolve();
  /** Several answers may say at once that the page can go. */
  private leaving = false;

  constructor() {
    // A tapped message opens its page over a status page. Back from there must not end on one that nobody closes.
    this.router.events
      .pipe(filter(({ type }) => type === EventType.NavigationEnd && this.isInView(...this.done)))
      .subscribe(() => this.leave(...this.done));
  }

  /** `replaceUrl` puts the page in the place of the one in view. Opened again, it takes its own place. */
  async open(path: string, extras: NavigationExtras = {}): Promise<void> {
    this.opened.add(path);
    this.done.delete(path);
    const again = this.isInView(path);
    if (!again) {
      this.overAPage.delete(path);
      if (this.router.navigated && !extras.replaceUrl) this.overAPage.add(path);
    }
    const opened = this.router.navigate([path], again ? { ...extras, replaceUrl: true } : extras);
    this.opening = opened.catch(() => false);
    await opened;
  }

  isInView(...paths: string[]): boolean {
    return paths.some((path) => this.router.url.startsWith(path));
  }

  /**
   * Back to the page that lies under the status page; to the start where there is none. Leaves no other page. What
   * was wrong may be over before the page has opened, or while another page lies over it: then it closes as soon as it
   * comes into view.
   */
  leave(...paths: string[]): void {
    for (const page of this.opened) if (paths.some((path) => page.startsWith(path))) this.done.add(page);
    void this.opening.then(() => this.stepOut(paths));
  }

  private stepOut(paths: string[]): void {
    if (this.leaving || !this.isInView(...paths)) return;
    this.leaving = true;
    this.router.events
      .pipe(first(({ type }) => type === EventType.NavigationEnd || type === EventType.NavigationError))
      .subscribe(() => (this.leaving = false));
    if (this.isInView(...this.overAPage)) this.location.back();
    else void this.router.navigateByUrl('/', { replaceUrl: true });
  }
}
