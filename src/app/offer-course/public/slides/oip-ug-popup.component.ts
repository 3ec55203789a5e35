/*
 * Edits a copy of one subject row and hands the result back only on Confirm; closing by the header
 * or Cancel returns nothing. Subject and score live in one signal, status and end date in two
 * others, and they are merged into a single row that is both checked and returned. Choosing a
 * status can clear the date, or end the popup and leave for the home page.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { Router } from '@angular/router';
import { injectClose } from '@app/core/base/overlay/popups';
import { paths } from '@app/core/base/routing/paths';
import { ChipGroup } from '@app/ui/chip-group';
import { ErrorLine } from '@app/ui/error-line';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { OipSubjectRow } from '@wire/qualifications';
import { QuestionnaireAlerts } from '../engine/alerts';
import { storedDate, subjectDateProblem, yearsFor } from '../rules/dates';
import { FIELD, QUALIFICATION } from '../rules/question';
import { areRowsValid, type SubjectLists } from '../rules/subject-rows';
import { MonthFieldComponent } from './month-field.component';
import { SubjectCellsComponent } from './subject-cells.component';

/** Edits one A level subject: its name, score, status and end date. */
@Component({
  selector: 'app-oip-ug-popup',
  imports: [
    ChipGroup,
    ErrorLine,
    IonButton,
    IonContent,
    IonFooter,
    MonthFieldComponent,
    PopupHeader,
    SubjectCellsComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header
      [title]="'Enter the details of subject ' + (currentFieldIndex() + 1)"
      closeLabel="Close"
      (closed)="closeWith()"
    />
    <ion-content>
      <div class="uvo-form">
        <h3 aria-level="2">Subject name</h3>
        <app-subject-cells label="Subject" [lists]="lists()" [taken]="taken()" [(row)]="draft" />
        <h3 aria-level="2">Subject status</h3>
        <uvo-chip-group
          label="Subject status"
          [choices]="statuses()"
          [chosen]="[status()]"
          (chosenChange)="chooseStatus($event[0] ?? '')"
        />
        <h3 aria-level="2">End date</h3>
        <div>
          <app-month-field [years]="years()" [wrong]="!!dateProblem()" [(value)]="endDate" />
          @if (dateProblem(); as text) {
            <uvo-error-line>{{ text }}</uvo-error-line>
          }
        </div>
      </div>
    </ion-content>
    <ion-footer class="uvo-actions">
      <ion-button class="uvo-secondary" (click)="closeWith()">Cancel</ion-button>
      <ion-button [disabled]="!isValid()" (click)="closeWith(result())">Confirm</ion-button>
    </ion-footer>
  `,
})
export class OipUgPopupComponent {
  private readonly alerts = inject(QuestionnaireAlerts);
  private readonly router = inject(Router);
  readonly closeWith = injectClose<OipSubjectRow>();

  readonly row = input.required<OipSubjectRow>();
  /**
   * Counts from zero; the title adds one, so index 0 reads "subject 1".
   */
  readonly currentFieldIndex = input.required<number>();
  readonly lists = input.required<SubjectLists>();
  /** The codes of the subjects that other rows hold. */
  readonly taken = input.required<readonly string[]>();
  readonly studyStatus = input.required<readonly string[]>();
  readonly studyLevel = input.required<string>();

  /**
   * This and the next two signals start from the input row and can be written to without changing
   * it. If the parent passes another row, they start again from that one and the edits are lost.
   */
  protected readonly draft = linkedSignal(() => this.row());
  protected readonly status = linkedSignal(() => this.row().subjectStatus ?? '');
  protected readonly endDate = linkedSignal(() => this.row().completionDate ?? '');

  protected readonly statuses = computed(() => this.studyStatus().map((text) => ({ id: text, text })));
  protected readonly years = computed(() => yearsFor(FIELD.endDate, this.status(), new Date()));
  protected readonly dateProblem = computed(() =>
    subjectDateProblem(this.endDate(), this.status(), new Date()),
  );

  /**
   * Only subject and score are taken from the draft. Its status and date may be out of date, since
   * those are edited in their own signals.
   */
  protected readonly result = computed<OipSubjectRow>(() => {
    const { subject, score } = this.draft();
    return { subject, score, subjectStatus: this.status(), completionDate: storedDate(this.endDate()) };
  });

  /**
   * The check gets a list of one row. A subject that another row holds is filtered out there,
   * which leaves 0 distinct subjects against 1 row, so Confirm stays disabled. The A level type
   * makes status and end date compulsory.
   */
  protected readonly isValid = computed(
    () =>
      !this.dateProblem() &&
      areRowsValid([this.result()], this.lists(), QUALIFICATION.aLevel, [...this.taken()]),
  );

  /**
   * The dates allowed depend on the status, so choosing any status but "Discontinued" empties the
   * end date. "Discontinued" is set before the alert, so the chip shows as chosen while the alert
   * is open; declining empties the status again. Accepting closes the popup without a result, and
   * that is awaited before the page changes.
   */
  protected async chooseStatus(status: string): Promise<void> {
    this.status.set(status);
    if (status !== 'Discontinued') return this.endDate.set('');
    if (!(await this.alerts.discontinued(this.studyLevel()))) return this.status.set('');
    await this.closeWith();
    await this.router.navigate([paths.home]);
  }
}
