import { ChangeDetectionStrategy, Component } from '@angular/core';
import { alertCircle } from 'ionicons/icons';
import { Icon } from './icon';

/** The error of the field above. It is created when the error occurs, so that screen readers announce it. */
@Component({
  selector: 'uvo-error-line',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'alert' },
  template: `<uvo-icon [of]="icons.alertCircle" /><span><ng-content /></span>`,
  styles: `
    :host {
      display: flex;
      gap: var(--uvo-space-2);
      margin-top: var(--uvo-space-2);
      font: var(--uvo-text-small);
      font-weight: 600;
      color: var(--uvo-bad);
    }
    uvo-icon {
      flex: none;
      font-size: 20px;
    }
  `,
})
export class ErrorLine {
  protected readonly icons = { alertCircle };
}
