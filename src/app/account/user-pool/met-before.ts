import { inject, Injectable } from '@angular/core';
import { Labels } from '@app/core/base/labels/labels';
import { Popups } from '@app/core/base/overlay/popups';

/** Tells a student who is about to sign up that the e-mail has an account already. */
@Injectable({ providedIn: 'root' })
export class MetBefore {
  private readonly labels = inject(Labels);
  private readonly popups = inject(Popups);

  /** `logIn` is what "Log in" does besides closing the popup. */
  async say(logIn?: () => void): Promise<void> {
    await this.popups.showAlert({
      header: this.labels.text('registerPage.emailPopupTitle'),
      message: this.labels.text('registerPage.emailPopupContent'),
      backdropDismiss: false,
      buttons: [
        { text: this.labels.text('registerPage.loginBtn'), main: true, handler: logIn },
        { text: 'X' },
      ],
    });
  }
}
