import { inject, Injectable } from '@angular/core';
import { NavigationError, NavigationStart, Router } from '@angular/router';
import { wait } from '@app/core/base/async/wait';
import { failedImports$, isFailedImport } from '@app/core/base/diagnostics/report-failure';
import { savesEnded } from '@app/core/base/http/pending-requests';
import { session } from '@app/core/base/storage/text-store';
import { NetworkState } from '@app/platform/network-state';

const RETRY_INTERVAL_MS = 1000;
/** A script that fails again this soon after a reload is missing on the server: reloading at once would loop. */
const RELOAD_PAUSE_MS = 60_000;
const NO_CONNECTION = '/no-connection';

/**
 * Recovers from lazy scripts that could not be fetched. The general way is a reload once the network is back: nobody
 * asks for a widget's script twice, and many web views remember a failed import for as long as the document lives.
 */
@Injectable({ providedIn: 'root' })
export class ImportRecovery {
  private readonly router = inject(Router);
  private readonly network = inject(NetworkState);

  /** Where the student is, or was going when the script failed. */
  private wantedUrl = location.pathname + location.search;
  private isRecovering = false;

  watch(): void {
    failedImports$.subscribe(() => void this.recover());
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart && !event.url.startsWith(NO_CONNECTION))
        this.wantedUrl = event.url;
      if (event instanceof NavigationError && isFailedImport(event.error)) void this.recover();
    });
  }

  /** Tries an import once more when the network is back, which spares the reload where the web view allows it. */
  async withRetry<T>(load: () => Promise<T>): Promise<T> {
    try {
      return await load();
    } catch (error) {
      if (!isFailedImport(error)) throw error;
      await this.whenReachable();
      return load();
    }
  }

  private async recover(): Promise<void> {
    if (this.isRecovering) return;
    this.isRecovering = true;
    if (Date.now() - Number(session.get('reloadedAt')) < RELOAD_PAUSE_MS) await this.network.nextConnect();
    await this.whenReachable();
    await savesEnded();
    session.set('reloadedAt', Date.now());
    // Unlike `replace`, a reload keeps the state that was handed to the page.
    if (this.wantedUrl === location.pathname + location.search) location.reload();
    else location.replace(location.origin + this.wantedUrl);
  }

  private async whenReachable(): Promise<void> {
    do await wait(RETRY_INTERVAL_MS);
    while (!(await this.isServerReachable()));
  }

  /** A phone can be online without reaching anything, and a reload would then end on the web view's error page. */
  private async isServerReachable(): Promise<boolean> {
    if (!this.network.online) return false;
    const response = await fetch('index.html', { method: 'HEAD', cache: 'no-store' }).catch(() => null);
    return response?.ok ?? false;
  }
}
