import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';

/** The error of the field above. It is created when the error occurs, so that screen readers announce it. */
@Component({
  selector: 'uvo-error-line',
  imports: [IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'alert' },
  template: `<ion-icon name="alert-circle" aria-hidden="true" /><span><ng-content /></span>`,
  styles: `
    :host {
      display: flex;
      gap: var(--uvo-space-2);
      margin-top: var(--uvo-space-2);
      font: var(--uvo-text-small);
      font-weight: 600;
      color: var(--uvo-bad);
    }
    ion-icon {
      flex: none;
      font-size: 20px;
    }
  `,
})
export class ErrorLine {
  constructor() {
    addIcons({ alertCircle });
  }
}
