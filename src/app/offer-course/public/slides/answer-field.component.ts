/*
 * Derives all that the template needs to draw one question from two inputs, the situation and the
 * question. The rule functions supply the options, the verdict and the current text, and the class
 * turns them into choices, a control name, a placeholder and a list of years. It keeps no copy of
 * the draft: edits are meant to leave through the output, and the new draft comes back in with the
 * next situation.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { OptionPicker } from '@app/core/base/forms/option-picker';
import { ChipGroup } from '@app/ui/chip-group';
import { ErrorLine } from '@app/ui/error-line';
import { RadioRows } from '@app/ui/radio-rows';
import { SelectField } from '@app/ui/select-field';
import { IonInput } from '@ionic/angular/ion-input';
import { boundsFor, currentValue, judge, optionsOf, type Situation, textOf } from '../rules/answers';
import { keyOf } from '../rules/choices';
import { yearsFor } from '../rules/dates';
import { FIELD, kindOf, plainLabelOf, type Question } from '../rules/question';
import { type Draft, draftOf } from '../rules/sheet';
import { MonthFieldComponent } from './month-field.component';
import { SubjectRowsComponent } from './subject-rows.component';

/**
 * Inclusive: 12 options still show as chips or rows, and 13 become a select field.
 */
const MOST_OPTIONS_IN_VIEW = 12;
/**
 * One label of 21 characters is enough to turn the whole set from chips into rows.
 */
const LONGEST_CHIP_CHARS = 20;

/** The control of one question, by its display format, and its error message. */
@Component({
  selector: 'app-answer-field',
  imports: [
    ChipGroup,
    ErrorLine,
    IonInput,
    MonthFieldComponent,
    OptionPicker,
    RadioRows,
    SelectField,
    SubjectRowsComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './answer-field.component.html',
})
export class AnswerFieldComponent {
  readonly situation = input.required<Situation>();
  readonly question = input.required<Question>();
  readonly edited = output<Draft>();

  /** Its own signal, so that a keystroke does not map thousands of options again. */
  private readonly options = computed(() => optionsOf(this.situation(), this.question()));
  protected readonly choices = computed(() =>
    this.options().map((option) => ({ id: keyOf(this.question(), option), text: option.option_desc })),
  );

  protected readonly verdict = computed(() => judge(this.situation(), this.question()));
  protected readonly text = computed(() => textOf(this.situation(), this.question()));
  /**
   * A draft can be a single value, a list or undefined; flattening gives the three one shape.
   * Subject rows are objects and drop out here, as does undefined, so only ids of choices remain.
   */
  protected readonly ids = computed(() =>
    [draftOf(this.situation().sheet, this.question())].flat().filter((id) => typeof id === 'string'),
  );
  protected readonly plainLabel = computed(() => plainLabelOf(this.question()));

  /**
   * Names the control for the template. A checkbox question without options is a single box; kinds
   * other than checkbox, select and radio pass through under their own name. An empty list of
   * choices ends as "chips", because `every` is true for it.
   */
  protected readonly control = computed(() => {
    const [kind, choices] = [kindOf(this.question()), this.choices()];
    if (kind === 'CHECKBOX') return choices.length ? 'boxes' : 'box';
    if (kind !== 'SELECT_BOX' && kind !== 'RADIO_BUTTON') return kind;
    if (choices.length > MOST_OPTIONS_IN_VIEW) return 'select';
    return choices.every(({ text }) => text.length <= LONGEST_CHIP_CHARS) ? 'chips' : 'rows';
  });

  /**
   * For recent backlogs the upper figure of a range is replaced by the limit that applies now:
   * "0-8" with a maximum of 3 becomes "0- 3". A text without a hyphen is shown unchanged.
   */
  protected readonly placeholder = computed(() => {
    const question = this.question();
    const text = question.defaultValue || 'Your answer';
    if (question.mappingField !== FIELD.recentBacklogs || !text.includes('-')) return text;
    return `${text.split('-')[0]}- ${boundsFor(this.situation(), question).max}`;
  });

  protected readonly years = computed(() => {
    const situation = this.situation();
    return yearsFor(this.question().mappingField, currentValue(situation, FIELD.status), situation.today);
  });
}
