import { inject, Injectable } from '@angular/core';
import { Popups } from '../overlay/popups';

@Injectable({ providedIn: 'root' })
export class FirewallPopup {
  private readonly popups = inject(Popups);

  async open(incidentId = '', pageName = ''): Promise<void> {
    const { RedsheildErrorPopupComponent } = await import('./redsheild-error-popup.component');
    await this.popups.showModal(RedsheildErrorPopupComponent, {
      label: 'Authentication Error',
      inputs: { incidentId, pageName },
    });
  }
}
