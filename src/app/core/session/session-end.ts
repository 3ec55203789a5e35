import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { PushMessages } from '@app/platform/push-messages';
import { UsageAnalytics } from '@app/platform/usage-analytics';
import { MenuController } from '@ionic/angular/menu-controller';
import { AnalyticsConstants } from '../analytics/analytics-constants';
import { SessionOverlay } from '../overlay/loading-overlay';
import { KeyValueStorage } from '../storage/key-value-storage';
import { local, session } from '../storage/text-store';

/**
 * How a session ends. "false": without the waiting overlay, when the app itself found that the session is over.
 * "rsError": the firewall blocks this phone, so the user pool is not asked at all.
 */
export type LogoutMode = 'false' | 'rsError';

const { event_name, category, label } = AnalyticsConstants;
const LOGOUT_EVENTS: Record<string, string> = {
  google: event_name.googleLogout,
  facebook: event_name.facebookLogout,
  apple: event_name.appleLogout,
};

/** The one way out of a session. */
@Injectable({ providedIn: 'root' })
export class SessionEnd {
  private readonly overlay = inject(SessionOverlay);
  private readonly menu = inject(MenuController);
  private readonly storage = inject(KeyValueStorage);
  private readonly usage = inject(UsageAnalytics);
  private readonly push = inject(PushMessages);
  private readonly identity = inject(IdentityClient);
  private readonly router = inject(Router);

  async end(mode?: LogoutMode): Promise<void> {
    if (mode !== 'false') await this.overlay.show();
    void this.menu.close('menu-wrapper');
    const loginMode = (await this.storage.get('loginMode')) ?? '';
    await this.clear('removed');
    this.usage.logEvent(LOGOUT_EVENTS[loginMode] ?? event_name.emailLogout, {
      Category: category.profile,
      Label: label.logout,
    });
    if (mode !== 'rsError') {
      // Whatever the pool answers, this phone's session is over: staying on a signed-in page would be a dead end.
      await this.identity
        .signOut({ global: true })
        .catch((error: unknown) => console.warn('Signed out here only', error));
      await this.clear('after sign-out');
      this.push.setUser('');
    }
    // A screen may have stored preferences again while the pool was answering.
    await this.storage.remove('UserPreferences');
    await this.router.navigateByUrl('/', { replaceUrl: true });
    await this.overlay.hide();
  }

  private async clear(which: 'removed' | 'after sign-out'): Promise<void> {
    local.removeAll(which);
    session.removeAll(which);
    await this.storage.removeAll(which);
  }
}
