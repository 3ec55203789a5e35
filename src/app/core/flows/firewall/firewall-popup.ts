import { inject, Injectable } from '@angular/core';
import { Popups } from '../../base/overlay/popups';

/** How long a closed popup goes on speaking for refused requests: the report of its close is one. */
const AFTERMATH = 5000;

@Injectable({ providedIn: 'root' })
export class FirewallPopup {
  private readonly popups = inject(Popups);

  /** How many popups speak for what the firewall refuses. */
  private speaking = 0;

  /** For a block met in a popup, which closes: there is nothing more to do in it. */
  async replaceTop(incidentId: string, pageName: string): Promise<void> {
    if (await this.popups.isModalOpen()) await this.popups.closeTop();
    await this.show(incidentId, pageName);
  }

  /**
   * For any refused request. A blocked phone has all of them refused, the popup's own reports too: if each opened a
   * popup, no student could ever close the last one.
   */
  async open(): Promise<void> {
    if (!this.speaking) await this.show('', '');
  }

  private async show(incidentId: string, pageName: string): Promise<void> {
    this.speaking++;
    const fallSilent = () => setTimeout(() => this.speaking--, AFTERMATH);
    try {
      const { RedsheildErrorPopupComponent } = await import('./redsheild-error-popup.component');
      const { result } = await this.popups.showModal(RedsheildErrorPopupComponent, {
        label: 'Authentication Error',
        inputs: { incidentId, pageName },
      });
      void result.then(fallSilent);
    } catch (error) {
      fallSilent();
      throw error;
    }
  }
}
