import { computed, signal, type WritableSignal } from '@angular/core';
import { findOptions } from '@app/core/base/forms/option-search';
import type { Choice } from '@app/ui/chip-group';
import type { SamQuestion, SamQuestionOption, SamStudent } from '@wire/application';
import { kindOf, storedAnswer } from '../questions';
import { editsOf, MANDATORY, problemOf, withStatusRules } from './field-rules';
import { choicesOf } from './options';
import { type Edits, type Row, rowsOf, type Section, valueNamed } from './section';
import { studentOf } from './submission';
import { entryName } from './unsent-section';

const PHONE = 'primaryMobileNumber';
const EMAIL = 'primaryEmail';

export interface Field extends Row {
  disabled?: true;
}

interface FormContext {
  /** The signed-in e-mail address. */
  email: string;
  /** The lower-cased names of the section's saved entries. */
  savedNames: readonly string[];
}

export const isPhone = ({ question }: Row): boolean => question.mappingField === PHONE;

const optionsKey = ({ questionId }: SamQuestion, condition = ''): string => `${questionId}/${condition}`;

const sameText = (a: string, b: string): boolean => a.toLowerCase() === b.toLowerCase();

/**
 * One section while it is being filled in. Only what the student has entered is state; the list of fields is derived
 * from it, so a question that comes or goes can't lose anything. The phone number is held by a `PhoneEntry`.
 */
export class SectionForm {
  private readonly edits = signal<Edits>({});
  /** The text in search fields, by question id. */
  private readonly searches = signal<Edits>({});
  /** Options of MULTI_VALUE questions, by `optionsKey`. */
  private readonly loaded = signal<Record<string, SamQuestionOption[] | undefined>>({});

  /** Error messages show once this is true. */
  readonly submitted = signal(false);

  private readonly listed = computed(() => rowsOf(this.section(), this.edits()));
  readonly rows = computed(() => withStatusRules(this.listed(), this.edits()));

  readonly fields = computed<Field[]>(() =>
    this.rows()
      .filter(({ question }) => question.displayFlag && question.mappingField !== 'addressType')
      .map((row) => {
        const email =
          row.question.mappingField === EMAIL && (storedAnswer(row.question) || this.context.email);
        return email ? { ...row, value: email, disabled: true } : row;
      }),
  );

  readonly phoneField = computed(() => this.fields().find(isPhone));

  /** `unsent` holds the edits of an earlier visit, by question id, and receives those of this one. */
  constructor(
    readonly section: WritableSignal<Section>,
    private readonly context: FormContext,
    private readonly unsent = new Map<string, string>(),
  ) {
    this.edits.set(Object.fromEntries(unsent));
  }

  set({ questionId }: SamQuestion, value: string): void {
    const row = this.listed().find(({ question }) => question.questionId === questionId);
    if (!row) return;
    const changes = editsOf(this.section(), this.listed(), row.question, value);
    this.change(changes);
    const dropped = Object.fromEntries([questionId, ...Object.keys(changes)].map((id) => [id, undefined]));
    this.searches.update((searches) => ({ ...searches, ...dropped }));
  }

  /** A stored answer that is no longer offered stays a choice, so that saving does not lose it. */
  choices(row: Row): Choice[] {
    const choices = this.offered(row);
    const isOffered = !row.value || choices.some(({ id }) => id === row.value);
    return isOffered ? choices : [...choices, { id: row.value, text: row.value }];
  }

  searchText(row: Row): string {
    return this.searches()[row.question.questionId] ?? this.pickedText(row);
  }

  /** Typing picks nothing, except that any name is accepted for a test that the list lacks. */
  search(row: Row, text: string): void {
    const { question } = row;
    if (!text.trim()) this.set(question, '');
    else if (question.mappingField === 'testName' && !this.matches(row, text).length)
      this.set(question, text.toLowerCase());
    this.searches.update((searches) => ({ ...searches, [question.questionId]: text }));
  }

  /** The rows under a search field; null while its text is that of the picked choice. */
  found(row: Row): Choice[] | null {
    const text = this.searchText(row);
    return !text.trim() || sameText(text, this.pickedText(row)) ? null : this.matches(row, text);
  }

  /** The MULTI_VALUE questions whose options are not loaded for the chosen country. */
  missingOptions(): { question: SamQuestion; condition: string }[] {
    return this.rows().flatMap(({ question, parent }) => {
      if (!parent || kindOf(question) !== 'MULTI_VALUE') return [];
      const condition = String(parent.option.option_value);
      return this.loaded()[optionsKey(question, condition)] ? [] : [{ question, condition }];
    });
  }

  setOptions(question: SamQuestion, condition: string, options: SamQuestionOption[]): void {
    this.loaded.update((loaded) => ({ ...loaded, [optionsKey(question, condition)]: options }));
  }

  problem(field: Field): string | null {
    if (field.disabled || isPhone(field)) return null;
    if (this.found(field)) return field.question.mandatory ? MANDATORY : 'Please pick from the list';
    return problemOf(field, this.context.savedNames);
  }

  isValid(): boolean {
    return this.fields().every((field) => !this.problem(field));
  }

  /** `phone` is the dial code, a space and the number. A locked field is not sent. */
  student(phone: string): SamStudent | undefined {
    const open = this.rows().filter(({ disabled }) => !disabled);
    const rows = open.map((row) => {
      if (isPhone(row)) return { ...row, value: phone };
      return row.question.mappingField === EMAIL
        ? { ...row, value: this.edits()[row.question.questionId] ?? '' }
        : row;
    });
    return studentOf(this.section().groupId, rows);
  }

  /** The name of this job or degree in the list of entries; empty in other sections. */
  entryName(): string {
    const valueOf = (name: string) => valueNamed(this.rows(), name).trim();
    return entryName({ degreeName: valueOf('degreeName'), designation: valueOf('designation') });
  }

  /** Takes over the ids of a saved entry, so that saving changes it instead of adding another one. */
  continueEntry({ questions }: Section): void {
    const ids = questions.filter(({ displayFlag }) => !displayFlag);
    this.change(Object.fromEntries(ids.map((question) => [question.questionId, storedAnswer(question)])));
  }

  private change(changes: Edits): void {
    this.edits.update((edits) => ({ ...edits, ...changes }));
    for (const [id, value] of Object.entries(changes)) {
      if (value === undefined) this.unsent.delete(id);
      else this.unsent.set(id, value);
    }
  }

  private offered({ question, parent }: Row): Choice[] {
    return choicesOf(question, this.loaded()[optionsKey(question, parent?.option.option_value)]);
  }

  private pickedText(row: Row): string {
    return this.offered(row).find(({ id }) => id === row.value)?.text ?? row.value;
  }

  private matches(row: Row, text: string): Choice[] {
    const options = this.offered(row).map((choice) => ({ option_desc: choice.text, choice }));
    return findOptions(options, text.trim()).map(({ choice }) => choice);
  }
}
