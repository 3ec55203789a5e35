import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { EventType, type Params, Router } from '@angular/router';
import { filter, first } from 'rxjs';

/** Pages that block the app for a while: maintenance, updates, no connection. */
@Injectable({ providedIn: 'root' })
export class StatusPages {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  /** The status pages that were opened over another page, to which Back returns. */
  private readonly overAPage = new Set<string>();
  /** Every status page opened in this run. */
  private readonly opened = new Set<string>();
  /** The status pages that no longer apply. One may still be in the history under another page. */
  private readonly done = new Set<string>();
  /** Resolves when the last opened one is visible. */
  private opening: Promise<unknown> = Promise.resolve();
  /** Several responses may ask to close the page at the same time. */
  private leaving = false;

  constructor() {
    // A tapped message opens its page over a status page. Going back must not end on a status page that nothing will
    // close.
    this.router.events
      .pipe(filter(({ type }) => type === EventType.NavigationEnd && this.isInView(...this.done)))
      .subscribe(() => this.leave(...this.done));
  }

  /** On top of the current page, which stays as it is. A status page that is opened again replaces itself. */
  async open(path: string, queryParams?: Params): Promise<void> {
    this.opened.add(path);
    this.done.delete(path);
    const again = this.isInView(path);
    if (!again) {
      this.overAPage.delete(path);
      if (this.router.navigated) this.overAPage.add(path);
    }
    const opened = this.router.navigate([path], { queryParams, replaceUrl: again });
    this.opening = opened.catch(() => false);
    await opened;
  }

  isInView(...paths: string[]): boolean {
    return paths.some((path) => this.router.url.startsWith(path));
  }

  /**
   * Returns to the page under the status page, or to the start if there is none. Never leaves any other page. If the
   * problem ends before the page has opened, or while another page covers it, it closes as soon as it becomes
   * visible.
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
