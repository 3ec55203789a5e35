import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { volumeHigh, volumeMute } from 'ionicons/icons';
import { Icon } from './icon';

/** Turns the sound of a video on and off. */
@Component({
  selector: 'uvo-sound-button',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button
      type="button"
      class="uvo-round"
      [attr.aria-label]="muted() ? 'Sound on' : 'Sound off'"
      (click)="muted.set(!muted())"
    >
      <uvo-icon [of]="muted() ? icons.volumeMute : icons.volumeHigh" />
    </button>
  `,
})
export class SoundButton {
  readonly muted = model.required<boolean>();
  protected readonly icons = { volumeHigh, volumeMute };
}
