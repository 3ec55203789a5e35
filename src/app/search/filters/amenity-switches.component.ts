/*
 * Shows one toggle for each amenity and writes changes back through a two-way model, so the parent
 * has the current values without a submit step. A toggle is on only for the value 'Y'; an empty
 * string, an array or undefined shows as off.
 */
import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import type { AmenitySwitch } from './filter-choices';

@Component({
  selector: 'app-amenity-switches',
  imports: [IonToggle],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h2>Advanced options</h2>
    <div class="uvo-card uvo-rows">
      @for (amenity of switches(); track $index) {
        <div>
          <ion-toggle
            justify="space-between"
            [id]="'tog' + $index"
            [checked]="amenity.value === 'Y'"
            (ionChange)="turn($index, $event.detail.checked)"
            >{{ amenity.label }}</ion-toggle
          >
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--uvo-space-3);
    }
    ion-toggle {
      width: 100%;
      min-height: 44px;
      align-content: center;
    }
    /* Ionic would cut a long label. */
    ion-toggle::part(label) {
      white-space: normal;
    }
  `,
})
export class AmenitySwitches {
  readonly switches = model.required<AmenitySwitch[]>();

  /**
   * Builds a new array and a new object for the turned switch, because a signal ignores an update
   * that returns the same reference. The other entries keep their values, so an untouched empty
   * array is not turned into an empty string.
   */
  protected turn(index: number, isOn: boolean): void {
    this.switches.update((all) =>
      all.map((one, at) => (at === index ? { ...one, value: isOn ? 'Y' : '' } : one)),
    );
  }
}
