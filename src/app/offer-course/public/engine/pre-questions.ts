import { inject, signal } from '@angular/core';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import type { OipShowFormResponse } from '@wire/offers';
import { getCommencementDate } from '../rules/dates';
import { idOf, prepared, type Question } from '../rules/question';

export type IntakeBlock = NonNullable<OipShowFormResponse['oip_course_availabilities']>;

/** The country that issued the student's highest qualification, as far as it is known. */
export function storedCountry(): { code: string; name: string } | null {
  const [code, name] = [local.get('preOipCountryCode'), local.get('preOipCountryName')];
  return isBlankOrNull(code) || isBlankOrNull(name) ? null : { code, name };
}

export function countryQuestionOf(response: OipShowFormResponse): Question | undefined {
  const group = response.oip_qualification_countries?.items?.[0]?.fields;
  const question = group?.questions?.[0];
  return question?.mappingField
    ? prepared(question, question.groupName ?? group?.groupName ?? '')
    : undefined;
}

/** The two questions before a form: the intake, and the country of the highest qualification. */
export class PreQuestions {
  private readonly storage = inject(KeyValueStorage);

  /** Set only while the question has a slide. */
  readonly intakeBlock = signal<IntakeBlock | undefined>(undefined);
  readonly countryQuestion = signal<Question | undefined>(undefined);
  readonly intakeId = signal('');
  readonly countryCode = signal('');

  /** Shows the first of `candidates` that is not blank, if the question offers it. */
  askForCountry(question: Question | undefined, ...candidates: unknown[]): void {
    const code = candidates.find((one) => !isBlankOrNull(one));
    const option = question?.options?.find((one) => idOf(one) === code);
    this.countryQuestion.set(question);
    this.countryCode.set(option ? idOf(option) : '');
  }

  /** Takes the country and stores it. The empty string leaves the question open. */
  preOipSelect(code: string): void {
    this.countryCode.set(code);
    const option = this.countryQuestion()?.options?.find((one) => idOf(one) === code);
    if (option) this.storeCountry(code, option.option_desc);
  }

  storeCountry(code: string, name: string): void {
    local.set('preOipCountryCode', code);
    local.set('preOipCountryName', name);
    void this.storage.set('issuedCountry', {
      issuedCountry: [{ issuedCountry_id: code, issuedCountry_name: name }],
    });
  }

  async forgetCountry(): Promise<void> {
    local.remove('preOipCountryCode');
    local.remove('preOipCountryName');
    await this.storage.remove('issuedCountry');
  }

  /** Takes the intake and stores it. Returns false for an id that the block does not offer. */
  checkAvailability(id: string | null, block = this.intakeBlock()): boolean {
    const intake = block?.courseAvailabilities?.find(
      ({ courseAvailabilityId }) => courseAvailabilityId === id,
    );
    if (!intake) return false;
    this.intakeId.set(intake.courseAvailabilityId);
    local.set('preOipAvailability', intake.courseAvailabilityId);
    local.set('preOipCommencementDateDesc', intake.intakeDetails.commencementDateDesc);
    local.set('preOipCourseStartDate', getCommencementDate(intake.intakeDetails.commencementDate ?? ''));
    return true;
  }
}
