/*
 * Frames a filter popup with a header, a scrolling body and one action button. The body shows the
 * projected sections once the options have a value, and until then a load state that is given the
 * whole result. Closing is possible at any time, but the button stays disabled until the value is
 * there, so submitted can't fire earlier.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { LatestResult } from '@app/core/base/async/latest-result';
import { LoadStateComponent } from '@app/core/flows/load-failed/load-state.component';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

/** The frame of the search's filter popups. */
@Component({
  selector: 'app-filter-sheet',
  imports: [IonButton, IonContent, IonFooter, LoadStateComponent, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header closeLabel="Close" [title]="heading()" (closed)="closed.emit()" />
    <ion-content>
      @if (options().value()) {
        <div class="sections"><ng-content /></div>
      } @else {
        <app-load-state [result]="options()" />
      }
    </ion-content>
    <ion-footer class="uvo-actions">
      <ion-button [disabled]="!options().value()" (click)="submitted.emit()">{{ action() }}</ion-button>
    </ion-footer>
  `,
  styles: `
    :host {
      display: contents;
    }
    .sections {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--uvo-space-6);
      padding: var(--uvo-space-3) var(--uvo-gutter) var(--uvo-space-6);
    }
  `,
})
export class FilterSheet {
  readonly heading = input.required<string>();
  readonly action = input.required<string>();
  /** What the sections are built from. Nothing can be chosen, or taken back, before they are there. */
  readonly options = input.required<LatestResult<unknown>>();
  /**
   * Neither output carries data. The popup around the sheet reads its own sections on submitted,
   * and closes itself on either event.
   */
  readonly closed = output<void>();
  readonly submitted = output<void>();
}
