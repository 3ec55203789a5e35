import { inject, Injectable, Injector } from '@angular/core';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { PushMessages } from '@app/platform/push-messages';
import { SessionAnalytics } from '@app/platform/session-analytics';
import { UsageAnalytics } from '@app/platform/usage-analytics';
import { MenuController } from '@ionic/angular/menu-controller';
import { wait } from '../../base/async/wait';
import { SessionOverlay, SharedOverlay } from '../../base/overlay/loading-overlay';
import { Popups } from '../../base/overlay/popups';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local, session } from '../../base/storage/text-store';
import { SignOutHooks } from '../../base/event-bus/on-sign-out';
import { reportFailure } from '../../base/diagnostics/report-failure';
import { PageStack } from '../../base/routing/page-stack';

/**
 * How a session ends. "false": without the loading overlay, when the app itself found the session expired. "rsError":
 * the firewall blocks this phone, so the user pool is not called.
 */
export type LogoutMode = 'false' | 'rsError';

/** A network that hangs can take minutes to fail. */
const SIGN_OUT_TIMEOUT_MS = 8000;

/** The only place that ends a session. */
@Injectable({ providedIn: 'root' })
export class SessionEnd {
  private readonly overlay = inject(SessionOverlay);
  private readonly menu = inject(MenuController);
  private readonly storage = inject(KeyValueStorage);
  private readonly usage = inject(UsageAnalytics);
  private readonly recordings = inject(SessionAnalytics);
  private readonly push = inject(PushMessages);
  private readonly identity = inject(IdentityClient);
  private readonly sharedOverlay = inject(SharedOverlay);
  private readonly pageStack = inject(PageStack);
  private readonly popups = inject(Popups);
  private readonly hooks = inject(SignOutHooks);
  private readonly injector = inject(Injector);

  private ending?: Promise<void>;

  /**
   * Requests that fail in parallel each call this. They share one run: a slower second run could sign out a student
   * who has signed in after the first.
   */
  async end(mode?: LogoutMode): Promise<void> {
    if (mode !== 'false') await this.overlay.show();
    this.ending ??= this.leave(mode).finally(() => (this.ending = undefined));
    await this.ending;
  }

  private async leave(mode?: LogoutMode): Promise<void> {
    void this.menu.close('menu-wrapper');
    const loginMode = (await this.storage.get('loginMode')) ?? '';
    await this.clearStores();
    void this.report(loginMode);
    if (mode === 'rsError') this.identity.forgetSession();
    else {
      // The local session ends whatever the pool responds: staying on a signed-in page would be a dead end.
      await Promise.race([this.signOutEverywhere(), wait(SIGN_OUT_TIMEOUT_MS)]);
    }
    this.push.setUser('');
    await this.closeScreens().catch((error: unknown) => reportFailure('Closing pages and popups', error));
    // Only now: a living page would react to the reset, or store its values again.
    await this.hooks.run();
    await this.removeFiles();
    await this.clearStores();
    await this.sharedOverlay.hide();
    await this.overlay.hide();
  }

  private async closeScreens(): Promise<void> {
    await this.pageStack.restart();
    // The session can end while a popup is open, which would go on covering the welcome screen.
    await this.popups.closeAll();
  }

  private async signOutEverywhere(): Promise<void> {
    try {
      await this.identity.signOut({ global: true });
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

  /** Copies of documents and of the shortlist's PDF, made for other apps. The start-up has fetched this script already. */
  private async removeFiles(): Promise<void> {
    try {
      const { ImageFiles } = await import('../../base/files/image-files');
      await this.injector.get(ImageFiles).removeAll();
    } catch (error) {
      reportFailure('Emptying the app’s folder', error);
    }
  }

  private async clearStores(): Promise<void> {
    local.removeStudentValues();
    session.removeStudentValues();
    await this.storage.removeStudentValues();
  }
}
