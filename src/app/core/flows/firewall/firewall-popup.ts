import { inject, Injectable } from '@angular/core';
import { Popups } from '../../base/overlay/popups';
import { session } from '../../base/storage/text-store';

/**
 * How long after closing the popup further blocked requests open no new one: the report of its close is such a
 * request, and so are those of the start that follows its "Log out".
 */
const QUIET_PERIOD_MS = 10_000;

@Injectable({ providedIn: 'root' })
export class FirewallPopup {
  private readonly popups = inject(Popups);

  private openCount = 0;

  /** For a block that occurs inside a popup; that popup closes, since it can't continue. */
  async replaceTop(incidentId: string, pageName: string): Promise<void> {
    if (await this.popups.isModalOpen()) await this.popups.closeTop();
    await this.show(incidentId, pageName);
  }

  /**
   * For any blocked request. On a blocked phone every request fails, including the popup's own analytics: if each
   * opened a popup, the student could never close the last one.
   */
  async open(): Promise<void> {
    const isQuiet = Date.now() - Number(session.get('firewallClosedAt')) < QUIET_PERIOD_MS;
    if (!this.openCount && !isQuiet) await this.show('', '');
  }

  private async show(incidentId: string, pageName: string): Promise<void> {
    this.openCount++;
    const noteClosed = () => {
      this.openCount--;
      session.set('firewallClosedAt', Date.now());
    };
    try {
      const { RedsheildErrorPopupComponent } = await import('./redsheild-error-popup.component');
      const { result } = await this.popups.showModal(RedsheildErrorPopupComponent, {
        label: 'Authentication Error',
        inputs: { incidentId, pageName },
      });
      void result.then(noteClosed);
    } catch (error) {
      noteClosed();
      throw error;
    }
  }
}
