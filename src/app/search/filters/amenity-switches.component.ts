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
      gap: var(--uvo-space-3);
    }
    ion-toggle {
      width: 100%;
      height: 44px;
    }
  `,
})
export class AmenitySwitches {
  readonly switches = model.required<AmenitySwitch[]>();

  protected turn(index: number, isOn: boolean): void {
    this.switches.update((all) =>
      all.map((one, at) => (at === index ? { ...one, value: isOn ? 'Y' : '' } : one)),
    );
  }
}
