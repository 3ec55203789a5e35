import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { isKnown } from '@app/core/student/identity/signed-in';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { filter, ReplaySubject } from 'rxjs';

export interface FinishedNavigation {
  url: string;
  /** The previous URL. */
  previous: string;
}

/** "/" is stored under the name of the screen that it shows. */
const pageOf = (url: string): string => (url === '/' ? 'welcome' : url);

/** "course" of /home/course/C1/O1. */
const areaOf = (url: string): string | undefined => url.split('/')[2];

/** Records which pages the student visits, for analytics and for pages that need the previous URL. */
@Injectable({ providedIn: 'root' })
export class NavigationLog {
  private readonly router = inject(Router);
  private readonly storage = inject(KeyValueStorage);

  /** Replays the last navigation to a late subscriber. */
  readonly finished$ = new ReplaySubject<FinishedNavigation>(1);
  private lastUrl = pageOf(this.router.url);

  start(): void {
    this.router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe((event) => this.note(event));
  }

  private note(event: NavigationEnd): void {
    const { url } = event;
    const previous = this.lastUrl;
    this.lastUrl = pageOf(url);
    local.set('currentUrl', this.lastUrl);
    local.set('prevsUrl', previous);
    if (!isKnown()) local.set('isLoggedIn', 'false');
    if (!url.includes('p2p')) local.remove('p2pBackBtn');
    this.finished$.next({ url, previous });
    void this.noteArea(event);
  }

  /** Keeps the first visit to each area of the app. */
  private async noteArea(event: NavigationEnd): Promise<void> {
    const area = areaOf(event.url);
    if (area === undefined) return;
    const visits = (await this.storage.get('routerCache')) ?? [];
    if (!visits.some(({ url }) => areaOf(url) === area))
      await this.storage.set('routerCache', [...visits, { ...event }]);
  }
}
