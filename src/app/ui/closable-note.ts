import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { closeOutline } from 'ionicons/icons';
import { Icon } from './icon';

/** A short explanation with a button that closes it. */
@Component({
  selector: 'uvo-closable-note',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <p><ng-content /></p>
    <button type="button" class="uvo-icon-button" aria-label="Close" (click)="closed.emit()">
      <uvo-icon [of]="icons.closeOutline" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: start;
      border-radius: var(--uvo-radius-field);
      font: var(--uvo-text-small);
      color: var(--uvo-navy-800);
      background: var(--uvo-blue-100);
    }
    p {
      flex: 1;
      min-width: 0;
      padding: var(--uvo-space-3) 0 var(--uvo-space-3) var(--uvo-space-4);
    }
    button {
      font-size: 22px;
    }
  `,
})
export class ClosableNote {
  readonly closed = output<void>();
  protected readonly icons = { closeOutline };
}
