import { computed, inject, type Signal, signal } from '@angular/core';
import { OipService } from '@app/core/api/offers/oip.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { storedCountry } from '@app/core/student/preferences/qualification-country';
import {
  hasUnsavedAnswers,
  QualificationRecord,
} from '@app/core/student/qualifications/qualification-record';
import { RecordRequests } from '@app/core/student/qualifications/record-requests';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { AnsweredQuestions } from '@wire/offers';
import type { OipQualificationRecord } from '@wire/qualifications';
import { chosenOption, currentValue, type Situation } from '../rules/answers';
import { ACADEMIC, FIELD, kindOf, type Question } from '../rules/question';
import { type Author, templateFor, writeAnswer } from '../rules/record';
import { type Draft, EMPTY_SHEET, openSheet, questionAt, questionsOf, withDraft } from '../rules/sheet';
import { adoptAnswers, confirmAnswer } from '../rules/step';
import type { FormRequests } from './form-requests';

/** Undefined for a template, which other screens store when their request fails: it has no student id. */
function recordOnPhone(): OipQualificationRecord | undefined {
  const record = local.readJson<OipQualificationRecord>('formInpayjson');
  return record?.oipAcademicQualifications?.id ? record : undefined;
}

/** The questions of a form and the student's record as signals. The rules themselves are in `rules/`. */
export class AnswerSheet {
  private readonly oipService = inject(OipService);
  private readonly qualifications = inject(QualificationRecord);
  readonly recordRequests = inject(RecordRequests);

  private savedRecord?: OipQualificationRecord;

  readonly sheet = signal(EMPTY_SHEET);
  /** Stored under `formInpayjson` after every answer. */
  readonly record = signal<OipQualificationRecord>({});
  /** Set by a page that refuses a completion date after the intake. */
  readonly intakeStart = signal<string | null>(null);
  readonly questions = computed(() => questionsOf(this.sheet()));

  readonly situation = computed<Situation>(() => ({
    sheet: this.sheet(),
    record: this.record(),
    level: this.requests.level().code,
    country: this.chosenCountry() || this.requests.geoCountry(),
    today: new Date(),
    intakeStart: this.intakeStart(),
  }));

  constructor(
    private readonly requests: FormRequests,
    private readonly chosenCountry: Signal<string>,
  ) {}

  /** Await it before `readRecord`, without an overlay: another screen's save may take as long as its timeout. */
  async settled(): Promise<void> {
    if (!recordOnPhone()) await this.requests.during(this.recordRequests.settled());
  }

  /**
   * Asks the backend when the phone has no record: the first save would replace the answers that the backend holds.
   * With `afresh` it asks in any case.
   */
  async readRecord({ afresh = false } = {}): Promise<void> {
    let record = afresh ? undefined : recordOnPhone();
    if (!record) {
      record = await this.requests.during(answerOf(this.oipService.getOipJson()));
      if (!isBlankOrNull(record)) this.qualifications.keep(record);
    }
    this.record.set({
      ...(isBlankOrNull(record) ? templateFor(this.requests.level().code) : record),
      eventSource: 'Pathora APP',
    });
  }

  open(roots: Question[], followUps: Question[], answered: AnsweredQuestions): void {
    this.sheet.set(openSheet(roots, followUps, answered, this.record(), this.requests.isFormBehind));
    this.store(adoptAnswers(this.sheet(), this.record(), this.author()));
  }

  close(): void {
    this.sheet.set(EMPTY_SHEET);
  }

  edit(question: Question, draft: Draft): void {
    this.sheet.update((sheet) => withDraft(sheet, question, draft));
  }

  confirm(question: Question, keepsTests: boolean): void {
    const { sheet, record } = confirmAnswer(this.situation(), question, this.author(), keepsTests);
    this.sheet.set(sheet);
    this.store(record);
    local.set('unsavedAnswers', true);
  }

  /** Records the chosen country, which has to be stored by then: its name comes from there. */
  writeCountry(): void {
    this.store(writeAnswer(this.record(), `${ACADEMIC}.studyCountry`, this.chosenCountry(), this.author()));
    local.set('unsavedAnswers', true);
  }

  /** The backend has accepted a save of this record. */
  noteSaved(record: OipQualificationRecord): void {
    this.savedRecord = record;
    if (local.get('formInpayjson') === JSON.stringify(record)) local.remove('unsavedAnswers');
  }

  /** Whether the backend has the record as it is now. Opening a form can change it, so only a save tells then. */
  isSaved(): boolean {
    return this.questions().length ? this.savedRecord === this.record() : !hasUnsavedAnswers();
  }

  /** Whether this visit's record is the phone's, and the backend lacks some of its answers. */
  hasNewest(): boolean {
    const isStored = local.get('formInpayjson') === JSON.stringify(this.record());
    return this.questions().length > 0 && isStored && hasUnsavedAnswers();
  }

  /** The text of the chosen certificate. */
  certificate(): string {
    const question = questionAt(this.sheet(), FIELD.certificate);
    return (question && chosenOption(this.situation(), question)?.option_desc) ?? '';
  }

  needsLists(question: Question): boolean {
    return kindOf(question) === 'MULTI_VALUE' && !this.sheet().subjectLists[question.questionId];
  }

  /** Loads the subjects and scores of a subject question; they depend on the certificate and the grade type. */
  async getMultiValueData({ questionId, multiValueMapping }: Question): Promise<void> {
    const conditions = [local.get('issuingCertificate'), currentValue(this.situation(), FIELD.gradeType)];
    const { oip_multivalue_mapping: lists } = await this.requests.subjectLists({
      page_name: 'user-profile',
      form_type: 'MULTI_VALUE_QUE',
      country: `DQ-${this.requests.geoCountry()}`,
      graduation_level: this.requests.level().code,
      graduated_from: this.chosenCountry(),
      angular_live: 'Y',
      multivalue_mapping: {
        questionId: String(questionId),
        propertyMappings: (multiValueMapping?.propertyMappings ?? [])
          .slice(0, 2)
          .map(({ property }, index) => ({ property, condition: conditions[index] || undefined })),
      },
    });
    if (!lists?.propertyMappings?.length) throw new ExpectedFailure('The response has no subject lists');
    this.sheet.update((sheet) => ({
      ...sheet,
      subjectLists: { ...sheet.subjectLists, [questionId]: lists },
    }));
  }

  private store(record: OipQualificationRecord): void {
    this.record.set(record);
    local.set('formInpayjson', JSON.stringify(record));
    if (this.certificate()) local.set('issuingCertificate', this.certificate());
    else if (!record.oipAcademicQualifications?.issuingCertificate) local.remove('issuingCertificate');
  }

  private author(): Author {
    const studentId = this.requests.ids().student_uuid ?? '';
    return { studentId, level: this.requests.level().code, country: storedCountry() };
  }
}
