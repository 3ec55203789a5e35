/*
 * Draws the subject and score controls of one row and turns each edit into a complete new row. The
 * subject lists decide which controls appear: a search box or a select for the subject, a select
 * or a free decimal field for the score. What the template shows is computed from the inputs, and
 * every control reports to one method that updates the row model. The parent hears of the edit
 * through that model.
 */
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { OptionPicker } from '@app/core/base/forms/option-picker';
import { ErrorLine } from '@app/ui/error-line';
import { SelectField } from '@app/ui/select-field';
import { IonInput } from '@ionic/angular/ion-input';
import type { OipSubjectRow } from '@wire/qualifications';
import { idOf } from '../rules/question';
import { cellsOf, labelOf, scoreProblem, type SubjectLists } from '../rules/subject-rows';

/** The subject and the score of one row. */
@Component({
  selector: 'app-subject-cells',
  imports: [ErrorLine, IonInput, OptionPicker, SelectField],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group', '[attr.aria-label]': 'label()', '[class.stacked]': 'cells().searchesSubject' },
  template: `
    @if (cells().searchesSubject) {
      <app-option-picker
        label="Start typing your subject"
        [choices]="subjects()"
        [unavailable]="taken()"
        [value]="row().subject"
        (valueChange)="change({ subject: $event })"
      />
    } @else {
      <uvo-select-field
        [label]="label()"
        [choices]="subjects()"
        [unavailable]="taken()"
        [value]="row().subject"
        (valueChange)="change({ subject: $event })"
      />
    }
    @if (cells().hasScoreList) {
      <uvo-select-field
        label="Score"
        [choices]="scores()"
        [value]="row().score"
        (valueChange)="change({ score: $event })"
      />
    } @else {
      <ion-input
        class="uvo-field"
        [class.uvo-wrong]="problem()"
        label="Score"
        labelPlacement="floating"
        inputmode="decimal"
        autocomplete="off"
        [value]="row().score"
        (ionInput)="change({ score: $event.detail.value ?? '' })"
      />
    }
    @if (problem(); as text) {
      <uvo-error-line>{{ text }}</uvo-error-line>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: start;
      gap: var(--uvo-space-2);
    }
    :host > * {
      flex: 1 1 6.5rem;
      min-width: 0;
    }
    :host > :first-child {
      flex: 8 1 10rem;
    }
    :host(.stacked) {
      gap: var(--uvo-space-4);
    }
    :host(.stacked) > *,
    :host > uvo-error-line {
      flex-basis: 100%;
      margin: 0;
    }
  `,
})
export class SubjectCellsComponent {
  /**
   * Names the whole group for assistive technology and labels the subject select. The search
   * variant shows its own fixed label instead.
   */
  readonly label = input.required<string>();
  readonly lists = input.required<SubjectLists>();
  /**
   * As a model, each update also emits rowChange with the full row, which the parent uses to
   * replace the old one.
   */
  readonly row = model.required<OipSubjectRow>();
  /** The codes of the subjects that other rows hold. */
  readonly taken = input.required<readonly string[]>();

  protected readonly cells = computed(() => cellsOf(this.lists()));
  /**
   * A non-empty text shows the error line under either kind of score control, but only the free
   * field is also marked as wrong.
   */
  protected readonly problem = computed(() => scoreProblem(this.row().score, this.lists()));
  protected readonly subjects = computed(() =>
    this.cells().subjects.map((option) => ({ id: idOf(option), text: labelOf(option) })),
  );
  /**
   * The label doubles as the id, so the row stores the score as the student reads it. Subjects
   * differ: they are stored by idOf.
   */
  protected readonly scores = computed(() =>
    this.cells().scores.map((option) => ({ id: labelOf(option), text: labelOf(option) })),
  );

  /**
   * Copies the row instead of changing it in place, since a signal that gets the same object back
   * notifies nobody. Choosing score "7" on { subject: "A", score: "" } gives { subject: "A",
   * score: "7" }.
   */
  protected change(cells: Partial<OipSubjectRow>): void {
    this.row.update((row) => ({ ...row, ...cells }));
  }
}
