import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { AppLife } from '@app/platform/app-life';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { PushMessages } from '@app/platform/push-messages';
import { SessionAnalytics } from '@app/platform/session-analytics';
import { UsageAnalytics } from '@app/platform/usage-analytics';
import { wait } from '../../base/async/wait';
import { reportFailure } from '../../base/diagnostics/report-failure';
import { savesEnded } from '../../base/http/pending-requests';
import { SessionOverlay } from '../../base/overlay/loading-overlay';
import { Popups } from '../../base/overlay/popups';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local, session } from '../../base/storage/text-store';
import { isSignedIn } from '../identity/signed-in';

/**
 * How a session ends. "false": without the loading overlay, when the app itself found the session expired. "rsError":
 * the firewall blocks this phone, so the user pool is not called.
 */
export type LogoutMode = 'false' | 'rsError';

/** For the saves under way and the user pool together: a network that hangs can take minutes to fail. */
const SIGN_OUT_TIMEOUT_MS = 8000;

/**
 * The only place that ends a session. It restarts the app: requests, queues, caches and typed input in memory would
 * reach the next student otherwise.
 */
@Injectable({ providedIn: 'root' })
export class SessionEnd {
  private readonly overlay = inject(SessionOverlay);
  private readonly storage = inject(KeyValueStorage);
  private readonly usage = inject(UsageAnalytics);
  private readonly recordings = inject(SessionAnalytics);
  private readonly push = inject(PushMessages);
  private readonly identity = inject(IdentityClient);
  private readonly appLife = inject(AppLife);
  private readonly router = inject(Router);
  private readonly popups = inject(Popups);

  private ending?: Promise<void>;

  get isEnding(): boolean {
    return this.ending !== undefined;
  }

  /** Requests that fail in parallel each call this, and share one run. */
  async end(mode?: LogoutMode): Promise<void> {
    // Whoever has tapped "Log out" may close the app at once: see `complete`. Local storage reaches the disk too late.
    if (isSignedIn()) void this.storage.set('isSigningOut', true);
    if (mode !== 'false') await this.overlay.show();
    this.ending ??= this.leave(mode).finally(() => (this.ending = undefined));
    await this.ending;
  }

  /**
   * At each start: ends the session of a student whose app was closed before the sign-out had ended. The pool isn't
   * called, since its response could end a session that has begun meanwhile.
   */
  async complete(): Promise<void> {
    if (!(await this.storage.get('isSigningOut'))) return;
    this.identity.forgetSession();
    await this.clearStores();
    void this.report('');
  }

  private async leave(mode?: LogoutMode): Promise<void> {
    const timeout = wait(SIGN_OUT_TIMEOUT_MS);
    const wasSignedIn = isSignedIn();
    if (wasSignedIn) {
      // A form that asks for a code is being sent until its popup closes.
      void this.popups.closeAll();
      // They need the student's ids and token. Whoever is just signing in would be thrown out once they are done.
      await Promise.race([savesEnded(), timeout]);
    }
    const loginMode = (await this.storage.get('loginMode')) ?? '';
    await this.clearStores();
    await Promise.race([Promise.all([this.report(loginMode), this.endPoolSession(mode)]), timeout]);
    this.push.setUser('');
    // Pages have gone on storing values.
    await this.clearStores();
    if (wasSignedIn) return this.appLife.restart();
    // A start-up request that is refused would restart the app again and again.
    await this.router.navigateByUrl('/', { replaceUrl: true });
    await this.popups.closeAll();
    await this.overlay.hide();
  }

  /** The local session ends whatever the pool responds: staying on a signed-in page would be a dead end. */
  private async endPoolSession(mode?: LogoutMode): Promise<void> {
    if (mode === 'rsError') return this.identity.forgetSession();
    try {
      await this.identity.signOut();
    } catch (error) {
      reportFailure('Signing out of the user pool', error);
    }
  }

  /** The analytics constants are loaded lazily: this service is in the start-up bundle, and they are not. */
  private async report(loginMode: string): Promise<void> {
    try {
      const { logoutEvent, UXCAM_USER_PROPERTIES } = await import('../../tracking/analytics/logout-event');
      this.usage.logEvent(...logoutEvent(loginMode));
      for (const name of UXCAM_USER_PROPERTIES) this.recordings.userProperty(name, '');
    } catch (error) {
      reportFailure('Reporting the sign-out', error);
    }
  }

  private async clearStores(): Promise<void> {
    local.removeStudentValues();
    session.removeStudentValues();
    await this.storage.removeStudentValues();
  }
}
