/*
 * Draws one contact field as the control that fits its kind, with its label and error message. The
 * `ContactForm` owns the values: controls show what is read from it, and a change goes back
 * through `set`, which updates the signals read here. The phone number is the exception, as its
 * input works directly on `form().phone` and shows its own errors. A hidden field draws nothing,
 * though the form still holds its value.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { LimitToDirective } from '@app/core/base/forms/limit-to.directive';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { ChipGroup } from '@app/ui/chip-group';
import { ErrorLine } from '@app/ui/error-line';
import { LONGEST_INNER_LABEL_CHARS, SelectField } from '@app/ui/select-field';
import { IonInput } from '@ionic/angular/ion-input';
import {
  type ContactField,
  type ContactValue,
  EMAIL_FIELD,
  fieldProblem,
  PHONE_FIELD,
} from './contact-field';
import type { ContactForm } from './contact-form';
import { PhoneInputComponent } from './phone-input.component';

/**
 * Keyed by field name. The `undefined` in the value type makes the compiler insist on a fallback
 * for names that are not listed.
 */
const AUTOCOMPLETE: Record<string, 'given-name' | 'family-name' | 'email' | undefined> = {
  first_name: 'given-name',
  last_name: 'family-name',
  [EMAIL_FIELD]: 'email',
};

/** One field of a `ContactForm` with its error message. Projected content replaces the label of a check box. */
@Component({
  selector: 'app-contact-field',
  imports: [
    ChipGroup,
    ErrorLine,
    IonInput,
    LimitToDirective,
    PhoneInputComponent,
    SelectField,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[style.display]': 'field().hidden ? "none" : "block"' },
  template: `
    @let it = field();
    @if (!it.hidden) {
      @if (hasOuterLabel()) {
        <p [attr.id]="labelId()">{{ it.label }}</p>
      }
      @switch (isPhone() ? 'PHONE' : it.kind) {
        @case ('PHONE') {
          <app-phone-input
            [phone]="form().phone"
            [label]="it.label"
            [placeholder]="it.placeholder"
            [labelId]="labelId()"
            [showErrors]="form().submitted()"
            [optional]="!it.mandatory"
          />
        }
        @case ('TEXT_BOX') {
          <ion-input
            class="uvo-field"
            [class.uvo-wrong]="message()"
            labelPlacement="floating"
            enterkeyhint="next"
            [label]="labelId() ? undefined : it.label"
            [placeholder]="it.placeholder"
            [type]="autocomplete() === 'email' ? 'email' : 'text'"
            [autocomplete]="autocomplete()"
            [readonly]="it.locked"
            [LimitTo]="it.locked || autocomplete() === 'email' ? null : it.maxLength"
            [value]="text()"
            (ionInput)="set($event.detail.value ?? '')"
          >
            @if (labelId(); as id) {
              <span slot="label" [id]="id">{{ it.label }}</span>
            }
          </ion-input>
        }
        @case ('SELECT_BOX') {
          <uvo-select-field
            [label]="hasOuterLabel() ? it.placeholder || 'Please select' : it.label"
            [placeholder]="hasOuterLabel() ? undefined : it.placeholder"
            [labelId]="hasOuterLabel() ? undefined : labelId()"
            [attr.role]="hasOuterLabel() ? 'group' : null"
            [attr.aria-label]="hasOuterLabel() ? it.label : null"
            [choices]="choices()"
            [wrong]="!!message()"
            [value]="text()"
            (valueChange)="set($event)"
          />
        }
        @case ('RADIO_BUTTON') {
          <uvo-chip-group
            [label]="it.label"
            [choices]="choices()"
            [chosen]="chosen()"
            (chosenChange)="set($event[0] ?? '')"
          />
        }
        @case ('CHECKBOX') {
          <label class="uvo-check">
            <input
              #box
              type="checkbox"
              [checked]="form().value(it.name) === true"
              [attr.aria-invalid]="!!message()"
              (change)="set(box.checked)"
            />
            <span [attr.id]="labelId()"
              ><ng-content>{{ it.label }}</ng-content></span
            >
          </label>
        }
      }
      @if (message(); as text) {
        <uvo-error-line>{{ text | translate }}</uvo-error-line>
      }
    }
  `,
  styles: `
    p {
      margin-bottom: var(--uvo-space-2);
      font-weight: 600;
    }
  `,
})
export class ContactFieldComponent {
  readonly form = input.required<ContactForm>();
  readonly field = input.required<ContactField>();
  /** The element id of the label. */
  readonly labelId = input<string>();

  /**
   * Decided by name, not kind, so the phone field gets its own input even though its kind is that
   * of another control.
   */
  protected readonly isPhone = computed(() => this.field().name === PHONE_FIELD);
  /**
   * The template also uses this to recognise the email field, which gets the email input type and
   * no `maxLength` limit while typing.
   */
  protected readonly autocomplete = computed(() => AUTOCOMPLETE[this.field().name] ?? 'off');
  /**
   * Not meant for check boxes: `String(false)` is the non-empty text "false", so the template
   * compares their value with true directly.
   */
  protected readonly text = computed(() => String(this.form().value(this.field().name) ?? ''));
  /**
   * The chip group works with a list, so no answer must become an empty list and not `['']`. On
   * the way back, an empty selection turns into an empty string.
   */
  protected readonly chosen = computed(() => (this.text() ? [this.text()] : []));

  protected readonly hasOuterLabel = computed(() => {
    const { kind, label } = this.field();
    // A label of exactly the limit still fits inside the select. One character more moves it
    // above, and the select then shows the placeholder or "Please select" in its place.
    return kind === 'RADIO_BUTTON' || (kind === 'SELECT_BOX' && label.length > LONGEST_INNER_LABEL_CHARS);
  });

  /**
   * Ids are text because the form holds choices as text: an `option_value` of 7 has to match a
   * stored "7".
   */
  protected readonly choices = computed(() =>
    (this.field().options ?? []).map(({ option_value, option_desc }) => ({
      id: String(option_value),
      text: option_desc,
    })),
  );

  /**
   * Empty means no error; the template tests it to mark the control as wrong. After a failed check
   * it follows the value, so filling in a missing name clears its message at once.
   */
  protected readonly message = computed(() => {
    const field = this.field();
    if (!this.form().submitted() || this.isPhone()) return '';
    const problem = fieldProblem(field, this.form().value(field.name));
    // An empty help text falls back to the general message too, because `||` is used. Either one
    // then goes through the translate pipe.
    if (problem === 'missing') return field.helpText || 'enquiryFormPage.submitValidation';
    if (problem === 'tooLong') return 'oipFormPage.firstNameMaxLengthError';
    // Only the email problem is left at this point, or null when the value is fine.
    return problem ? 'oipFormPage.emailError' : '';
  });

  /**
   * The form also keeps the change for a later rebuild, so controls must write through here and
   * not hold answers themselves.
   */
  protected set(value: ContactValue): void {
    this.form().set(this.field(), value);
  }
}
