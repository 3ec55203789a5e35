import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';

/** Stands in for a heading and a few lines while they load, and offers another try when that has failed. */
@Component({
  selector: 'app-pending-text',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (failed()) {
      <p role="alert">{{ 'commonPage.wentWrong' | translate }}</p>
      <button type="button" class="uvo-link" (click)="retried.emit()">Try again</button>
    } @else {
      <span class="uvo-bone" style="width: 55%; height: 24px"></span>
      <span class="uvo-bone"></span>
      <span class="uvo-bone" style="width: 80%"></span>
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: start;
      gap: var(--uvo-space-2);
    }
    button {
      min-height: 44px;
    }
  `,
})
export class PendingTextComponent {
  readonly failed = input(false);
  readonly retried = output<void>();
}
