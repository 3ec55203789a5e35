/*
 * Shows one question of a section and hands what the student enters to the `SectionForm`, which
 * holds the values. Label, choices and message are computed from the two inputs; typing, choosing,
 * searching and picking a date go back through the form's `set` or `search`. The component itself
 * remembers just whether the field was left. `optionsWanted` tells the parent when options may
 * have to be loaded.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { today } from '@app/core/base/dates/calendar-day';
import { LimitToDirective } from '@app/core/base/forms/limit-to.directive';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { DateFieldComponent } from '@app/core/flows/date-picker/date-field.component';
import { DatePickerService } from '@app/core/flows/date-picker/date-picker.service';
import { ChipGroup } from '@app/ui/chip-group';
import { ErrorLine } from '@app/ui/error-line';
import { OptionSearch } from '@app/ui/option-search';
import { LONGEST_INNER_LABEL_CHARS, SelectField } from '@app/ui/select-field';
import { IonInput } from '@ionic/angular/ion-input';
import { kindOf, labelOf } from '../questions';
import { dateBounds, MANDATORY } from './field-rules';
import type { Field, SectionForm } from './section-form';

const AUTOCOMPLETE: Record<string, IonInput['autocomplete'] | undefined> = {
  firstName: 'given-name',
  middleName: 'additional-name',
  lastName: 'family-name',
  primaryEmail: 'email',
  streetName: 'address-line1',
  city: 'address-level2',
  state: 'address-level1',
  postalCode: 'postal-code',
};

/** One field of a `SectionForm` with its error message. */
@Component({
  selector: 'app-section-field',
  imports: [
    ChipGroup,
    DateFieldComponent,
    ErrorLine,
    IonInput,
    LimitToDirective,
    OptionSearch,
    SelectField,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './section-field.component.html',
  styles: `
    p {
      margin-bottom: var(--uvo-space-2);
      font-weight: 600;
    }
  `,
})
export class SectionFieldComponent {
  readonly form = input.required<SectionForm>();
  readonly field = input.required<Field>();
  /** A choice can bring in a question whose options are still to be loaded; a search retries a failed load. */
  readonly optionsWanted = output<'choice' | 'search'>();

  private readonly datePicker = inject(DatePickerService);

  protected readonly wasLeft = signal(false);
  private readonly question = computed(() => this.field().question);
  protected readonly kind = computed(() => kindOf(this.question()));
  protected readonly idPrefix = computed(() => `fillIn-${this.question().mappingField}`);
  protected readonly label = computed(() => labelOf(this.question()));
  protected readonly autocomplete = computed(() => AUTOCOMPLETE[this.question().mappingField] ?? 'off');
  protected readonly choices = computed(() => this.form().choices(this.field()));
  protected readonly found = computed(() => this.form().found(this.field()));
  /**
   * `missingOptions` returns the question objects of the form's own rows, so comparing by identity
   * works. This tells a list that has yet to load from a search without a match.
   */
  protected readonly nothingFound = computed(() =>
    this.form()
      .missingOptions()
      .some(({ question }) => question === this.question())
      ? 'The list hasn’t loaded yet'
      : 'No results found',
  );
  protected readonly hasOuterLabel = computed(
    () =>
      this.kind() === 'RADIO_BUTTON' ||
      (this.kind() === 'SELECT_BOX' && this.label().length > LONGEST_INNER_LABEL_CHARS),
  );

  /** A wrong value is pointed out when the field is left, a missing one only on saving. */
  protected readonly message = computed(() => {
    // A score of 9.5 on a scale up to 9 is reported once the field is left. An empty mandatory
    // field gives `MANDATORY`, which stays hidden until `submitted` is true.
    const problem = this.form().problem(this.field());
    return this.form().submitted() || (this.wasLeft() && problem !== MANDATORY) ? problem : null;
  });

  protected readonly openDatePopUp = oneAtATime(async () => {
    // The question is read before the wait, so the day goes to the one for which the picker was
    // opened. `set` ignores the day if that question has left the list by then.
    const { question, value, disabled } = this.field();
    if (disabled) return;
    const bounds = dateBounds(question.mappingField, this.form().rows(), today());
    const day = await this.datePicker.open({ label: question.label, value, ...bounds });
    if (day) this.form().set(question, day);
  });

  protected type(text: string): void {
    // Typing again hides the message until the field is left once more, unless the form was
    // submitted.
    this.wasLeft.set(false);
    // Some keyboards offer only a comma as the decimal sign.
    this.form().set(this.question(), this.kind() === 'RANGE' ? text.replace(',', '.') : text);
  }

  protected choose(value: string): void {
    this.form().set(this.question(), value);
    // This comes after `set`, so that a listener that calls `missingOptions` sees the questions of
    // the new choice.
    this.optionsWanted.emit('choice');
  }

  /**
   * Enter in an input would submit the surrounding form by browser default. On other elements,
   * such as a button, it keeps its effect.
   */
  protected keepFromSubmitting(enter: Event): void {
    if (enter.target instanceof HTMLInputElement) enter.preventDefault();
  }

  protected search(text: string): void {
    this.form().search(this.field(), text);
    if (this.kind() === 'MULTI_VALUE') this.optionsWanted.emit('search');
  }
}
