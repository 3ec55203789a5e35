import { ChangeDetectionStrategy, Component, input, signal, viewChild } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { eyeOffOutline, eyeOutline } from 'ionicons/icons';
import { Icon } from './icon';

/** A field for a password: hidden until the eye beside it is tapped, and left out of screen recordings. */
@Component({
  selector: 'uvo-password-field',
  imports: [Icon, IonButton, IonInput, ReactiveFormsModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-input
      class="uvo-field uvo-own-errors uxcam-occlude"
      [class.uvo-wrong]="wrong()"
      labelPlacement="floating"
      [label]="label()"
      [type]="shown() ? 'text' : 'password'"
      [autocomplete]="autocomplete()"
      autocapitalize="off"
      [enterkeyhint]="enterkeyhint()"
      [maxlength]="limit()"
      [clearOnEdit]="false"
      [formControl]="control()"
    >
      <ion-button
        slot="end"
        class="uvo-text"
        [attr.aria-label]="shown() ? 'Hide password' : 'Show password'"
        (click)="shown.set(!shown())"
      >
        <uvo-icon slot="icon-only" [of]="shown() ? icons.eyeOutline : icons.eyeOffOutline" />
      </ion-button>
    </ion-input>
  `,
  styles: `
    :host {
      display: block;
    }
    ion-button {
      --color: var(--uvo-ink-2);
      --padding-start: 10px;
      --padding-end: 10px;
    }
  `,
})
export class PasswordField {
  readonly control = input.required<FormControl<string>>();
  readonly label = input.required<string>();
  /** Tells the password manager whether to fill in a password or to offer a new one. */
  readonly autocomplete = input.required<'current-password' | 'new-password'>();
  readonly enterkeyhint = input<'next' | 'go'>('go');
  readonly limit = input<number | null>(null);
  readonly wrong = input(false);

  protected readonly shown = signal(false);
  private readonly field = viewChild.required(IonInput);
  protected readonly icons = { eyeOffOutline, eyeOutline };

  async focus(): Promise<void> {
    await this.field().setFocus();
  }
}
