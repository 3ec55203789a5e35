import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';

/** A code that the user pool has sent, with the error line that the page puts under it. */
@Component({
  selector: 'app-pool-code-field',
  imports: [IonInput, ReactiveFormsModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-input
      class="uvo-field uvo-own-errors uxcam-occlude"
      [class.uvo-wrong]="wrong()"
      labelPlacement="floating"
      type="tel"
      autocomplete="one-time-code"
      [label]="label()"
      [enterkeyhint]="enterkeyhint()"
      [formControl]="control()"
      (ionInput)="tidy()"
    />
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class PoolCodeField {
  readonly control = input.required<FormControl<string>>();
  readonly label = input.required<string>();
  readonly enterkeyhint = input<'next' | 'go'>('next');
  readonly limit = input<number | null>(null);
  readonly wrong = input(false);

  /**
   * A code copied from a message often includes spaces. The field's `maxlength` would count them and cut off digits.
   */
  protected tidy(): void {
    const control = this.control();
    const code = control.value.replace(/\s/g, '').slice(0, this.limit() ?? undefined);
    if (code !== control.value) control.setValue(code);
  }
}
