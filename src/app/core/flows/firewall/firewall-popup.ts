import { inject, Injectable } from '@angular/core';
import { Popups } from '../../base/overlay/popups';

/**
 * How long after closing the popup further blocked requests open no new one: the report of its close is such a
 * request.
 */
const QUIET_PERIOD_MS = 5000;

@Injectable({ providedIn: 'root' })
export class FirewallPopup {
  private readonly popups = inject(Popups);

  /** How many popups are open or in their quiet period. */
  private activeCount = 0;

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
    if (!this.activeCount) await this.show('', '');
  }

  private async show(incidentId: string, pageName: string): Promise<void> {
    this.activeCount++;
    const endAfterQuietPeriod = () => setTimeout(() => this.activeCount--, QUIET_PERIOD_MS);
    try {
      const { RedsheildErrorPopupComponent } = await import('./redsheild-error-popup.component');
      const { result } = await this.popups.showModal(RedsheildErrorPopupComponent, {
        label: 'Authentication Error',
        inputs: { incidentId, pageName },
      });
      void result.then(endAfterQuietPeriod);
    } catch (error) {
      endAfterQuietPeriod();
      throw error;
    }
  }
}
