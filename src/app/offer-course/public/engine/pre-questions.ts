import { computed, inject, signal } from '@angular/core';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { QualificationCountry } from '@app/core/student/preferences/qualification-country';
import type { OipShowFormResponse } from '@wire/offers';
import { getCommencementDate } from '../rules/dates';
import { idOf, prepared, type Question } from '../rules/question';

export type IntakeBlock = NonNullable<OipShowFormResponse['oip_course_availabilities']>;

export function countryQuestionOf(response: OipShowFormResponse): Question | undefined {
  const group = response.oip_qualification_countries?.items?.[0]?.fields;
  const question = group?.questions?.[0];
  return question?.mappingField
    ? prepared(question, question.groupName ?? group?.groupName ?? '')
    : undefined;
}

/** The two questions before a form: the intake, and the country of the highest qualification. */
export class PreQuestions {
  private readonly country = inject(QualificationCountry);

  /** Set only while the question has a slide. */
  readonly intakeBlock = signal<IntakeBlock | undefined>(undefined);
  readonly countryQuestion = signal<Question | undefined>(undefined);
  readonly intakeId = signal('');
  /** The empty string leaves the question open. */
  readonly countryCode = signal('');
  /** Set by "Save and next": a country that is only filled in may be the phone's location. */
  confirmedCountry = '';
  readonly countryName = computed(
    () => this.countryQuestion()?.options?.find((one) => idOf(one) === this.countryCode())?.option_desc ?? '',
  );

  /** Shows the first of `candidates` that is not blank, if the question offers it. */
  askForCountry(question: Question | undefined, ...candidates: unknown[]): void {
    const code = candidates.find((one) => !isBlankOrNull(one));
    const option = question?.options?.find((one) => idOf(one) === code);
    this.countryQuestion.set(question);
    this.countryCode.set(option ? idOf(option) : '');
  }

  /** Stores the chosen country, now that an answer or a decision rests on it. */
  keepCountry(): void {
    const [issuedCountry_id, issuedCountry_name] = [this.countryCode(), this.countryName()];
    if (issuedCountry_name) void this.country.keep({ issuedCountry_id, issuedCountry_name });
  }

  forgetCountry(): Promise<void> {
    return this.country.forget();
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
