import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';

/** Stands in for a heading and a few lines while they load, and offers another try when that has failed. */
@Component({
  selector: 'app-pending-text',
  imports: [LoadFailedComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (failed()) {
      <app-load-failed brief (retried)="retried.emit()" />
    } @else {
      <span class="uvo-bone" style="width: 55%; height: 24px"></span>
      <span class="uvo-bone"></span>
      <span class="uvo-bone" style="width: 80%"></span>
    }
  `,
  styles: `
    :host {
      --uvo-failure-margin: 0;
      display: grid;
      gap: var(--uvo-space-2);
    }
  `,
})
export class PendingTextComponent {
  readonly failed = input(false);
  readonly retried = output<void>();
}
