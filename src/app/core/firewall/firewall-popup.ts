import { inject, Injectable } from '@angular/core';
import { Popups } from '../overlay/popups';

@Injectable({ providedIn: 'root' })
export class FirewallPopup {
  private readonly popups = inject(Popups);

  /** For a block met in a popup, which closes: there is nothing more to do in it. */
  async replaceTop(incidentId: string, pageName: string): Promise<void> {
    if (await this.popups.isModalOpen()) await this.popups.closeTop();
    await this.open(incidentId, pageName);
  }

  async open(incidentId = '', pageName = ''): Promise<void> {
    const { RedsheildErrorPopupComponent } = await import('./redsheild-error-popup.component');
    await this.popups.showModal(RedsheildErrorPopupComponent, {
      label: 'Authentication Error',
      inputs: { incidentId, pageName },
    });
  }
}
