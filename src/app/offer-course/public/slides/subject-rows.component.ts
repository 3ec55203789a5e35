/*
 * Shows the answer rows of one subject question and emits the whole changed list after an edit. A
 * level rows appear as buttons that open a popup, while other qualifications are edited in place.
 * Both routes end in the same replacement step. The component keeps no copy of the rows: they are
 * computed from the situation input, so an edit becomes visible only once the parent passes in a
 * situation that contains it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Popups } from '@app/core/base/overlay/popups';
import { Icon } from '@app/ui/icon';
import type { OipSubjectRow } from '@wire/qualifications';
import { createOutline } from 'ionicons/icons';
import { currentValue, type Situation, subjectRowsOf, subjectsTakenElsewhere } from '../rules/answers';
import { FIELD, idOf, QUALIFICATION, type Question } from '../rules/question';
import { cellsOf, labelOf, rowSummary } from '../rules/subject-rows';
import { OipUgPopupComponent } from './oip-ug-popup.component';
import { SubjectCellsComponent } from './subject-cells.component';

/**
 * Offered in the popup when the sheet has no status follow-up or that follow-up has no options.
 */
const USUAL_STATUSES = ['Completed', 'Currently Studying'];

/** The rows of a subject question. A level rows have more to say, so they are edited in a popup. */
@Component({
  selector: 'app-subject-rows',
  imports: [Icon, SubjectCellsComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (isALevel()) {
      <div class="uvo-card uvo-rows">
        @for (row of rows(); track $index) {
          <button type="button" [id]="rowId() + $index" (click)="aLevelFieldClick($index, row)">
            @if (row.subject) {
              <span>
                Subject {{ $index + 1 }}: {{ subjectName(row) }}
                <small>{{ rowSummary(row) }}</small>
              </span>
            } @else {
              <span>{{ $index + 1 }}. Subject - Score - Status - End date</span>
            }
            <uvo-icon [of]="icons.createOutline" />
          </button>
        }
      </div>
    } @else {
      @for (row of rows(); track $index) {
        <app-subject-cells
          [label]="'Subject ' + ($index + 1)"
          [lists]="lists()"
          [taken]="taken()[$index] ?? []"
          [row]="row"
          (rowChange)="replace($index, $event)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--uvo-space-5);
    }
    small {
      display: block;
      font: var(--uvo-text-small);
      color: var(--uvo-ink-2);
    }
  `,
})
export class SubjectRowsComponent {
  private readonly popups = inject(Popups);

  readonly situation = input.required<Situation>();
  readonly question = input.required<Question>();
  /**
   * Carries all rows in their order, not just the edited one, so the receiver can store the list
   * as it is.
   */
  readonly edited = output<OipSubjectRow[]>();

  protected readonly rowSummary = rowSummary;
  protected readonly rows = computed(() => subjectRowsOf(this.situation(), this.question()));
  protected readonly lists = computed(() => this.situation().sheet.subjectLists[this.question().questionId]);
  /**
   * Follows the current answer to the type question, so a change of qualification type switches
   * between buttons and inline cells.
   */
  protected readonly isALevel = computed(
    () => currentValue(this.situation(), FIELD.type) === QUALIFICATION.aLevel,
  );
  /**
   * Prefix of the button ids, taken from between the first and second dot of the mapping field. A
   * field "a.b" gives the ids "b0", "b1" and so on; without a dot the id is the index alone.
   */
  protected readonly rowId = computed(() => this.question().mappingField.split('.')[1] ?? '');

  /** For each row, the subjects that it can't have. */
  protected readonly taken = computed(() => {
    // With "C" taken elsewhere and rows "A", "" and "B", the first row gets C and B, the second C,
    // A and B, the third C and A. Empty rows block nothing, and a row's own subject is left out of
    // its list unless another row or question holds it too.
    const elsewhere = subjectsTakenElsewhere(this.situation(), this.question());
    const subjects = this.rows().map(({ subject }) => subject);
    return subjects.map((_, index) => [
      ...elsewhere,
      ...subjects.filter((one, other) => one && other !== index),
    ]);
  });
  protected readonly icons = { createOutline };

  protected subjectName({ subject }: OipSubjectRow): string {
    // The row holds only the subject's id, so the readable name is looked up in the lists. An id
    // that they don't contain gives an empty name.
    const option = cellsOf(this.lists()).subjects.find((one) => idOf(one) === subject);
    return option ? labelOf(option) : '';
  }

  protected replace(index: number, row: OipSubjectRow): void {
    // Rows are matched by position, because two empty rows could not be told apart by content. The
    // map builds a new array and leaves the computed one untouched.
    this.edited.emit(this.rows().map((old, other) => (other === index ? row : old)));
  }

  protected async aLevelFieldClick(currentFieldIndex: number, row: OipSubjectRow): Promise<void> {
    const { sheet, level } = this.situation();
    // The statuses come from the sheet's follow-up questions, not from the subject question
    // itself.
    const statuses = sheet.followUps.find(({ mappingField }) => mappingField === FIELD.status)?.options;
    const result = await this.popups.openModal(OipUgPopupComponent, {
      label: `Subject ${currentFieldIndex + 1}`,
      inputs: {
        row,
        currentFieldIndex,
        lists: this.lists(),
        taken: this.taken()[currentFieldIndex] ?? [],
        studyStatus: statuses?.length ? statuses.map(({ option_desc }) => option_desc) : USUAL_STATUSES,
        studyLevel: level,
      },
    });
    // A popup closed without a result changes nothing and emits nothing.
    if (result) this.replace(currentFieldIndex, result);
  }
}
