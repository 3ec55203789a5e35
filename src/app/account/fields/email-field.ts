import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';

/** The e-mail field of an account, with the error lines that the page projects into it. */
@Component({
  selector: 'app-email-field',
  imports: [IonInput, ReactiveFormsModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-input
      class="uvo-field uvo-own-errors"
      [class.uvo-wrong]="wrong()"
      labelPlacement="floating"
      [label]="label()"
      type="email"
      inputmode="email"
      autocomplete="username"
      [enterkeyhint]="enterkeyhint()"
      [readonly]="fixed()"
      [formControl]="control()"
      (ionInput)="trim()"
    />
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class EmailField {
  readonly control = input.required<FormControl<string>>();
  readonly label = input.required<string>();
  readonly enterkeyhint = input<'next' | 'go'>('next');
  readonly wrong = input(false);
  /** Read-only: the e-mail is shown and the password manager finds it, but it can't be edited. */
  readonly fixed = input(false);

  /** Keyboards add a space after an e-mail that they autocomplete. */
  protected trim(): void {
    const control = this.control();
    const trimmed = control.value.trim();
    if (trimmed !== control.value) control.setValue(trimmed);
  }
}
