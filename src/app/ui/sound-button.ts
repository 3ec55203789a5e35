import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { volumeHigh, volumeMute } from 'ionicons/icons';

/** Turns the sound of a video on and off. */
@Component({
  selector: 'uvo-sound-button',
  imports: [IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button
      type="button"
      class="uvo-round"
      [attr.aria-label]="muted() ? 'Sound on' : 'Sound off'"
      (click)="muted.set(!muted())"
    >
      <ion-icon [name]="muted() ? 'volume-mute' : 'volume-high'" aria-hidden="true" />
    </button>
  `,
})
export class SoundButton {
  readonly muted = model.required<boolean>();

  constructor() {
    addIcons({ volumeHigh, volumeMute });
  }
}
