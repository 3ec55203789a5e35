import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import type { LatestResult } from '../../base/async/latest-result';
import { LoadFailedComponent } from './load-failed.component';

/** Stands in for content that has not arrived yet: a spinner, or "Try again" after a failure. */
@Component({
  selector: 'app-load-state',
  imports: [IonSpinner, LoadFailedComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (result().failed()) {
      <app-load-failed (retried)="result().load()" />
    } @else {
      <ion-spinner name="crescent" role="progressbar" aria-label="Loading" />
    }
  `,
  styles: `
    :host {
      display: grid;
    }
    ion-spinner {
      justify-self: center;
      margin: var(--uvo-space-6);
    }
  `,
})
export class LoadStateComponent {
  readonly result = input.required<LatestResult<unknown>>();
}
