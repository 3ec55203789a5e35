import { computed, inject, Injectable, signal } from '@angular/core';
import { FreshReads } from '../../base/async/fresh-reads';
import { NewestOnly } from '../../base/async/newest-only';
import { reportFailure } from '../../base/diagnostics/report-failure';
import { answerOf } from '../../base/http/answer-of';
import { local } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';
import { FirstName } from '../../student/identity/first-name';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { SignUpService } from './sign-up.service';

interface Details {
  firstName: string;
  lastName: string;
  email: string;
  phoneNumber: string;
}

const EMPTY: Details = { firstName: '', lastName: '', email: '', phoneNumber: '' };

/** A number is stored as dialling code, space, number; only the last part is shown. */
const withoutDialCode = (number: string | null): string => /^\S* (.*)$/.exec(number ?? '')?.[1] ?? '';

/** The student's name, contact details and study level: for the greeting, the menu, the profile and reports. */
@Injectable({ providedIn: 'root' })
export class StudentDetails {
  private readonly signUpService = inject(SignUpService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly firstName = inject(FirstName);
  /** For the forms that change the student's record, and for every read that must not show an older state. */
  readonly record = new FreshReads();
  private readonly details = signal(EMPTY);
  private readonly recordLoads = new NewestOnly();

  readonly names = computed(() => {
    const { firstName, lastName } = this.details();
    return [firstName, lastName].filter((name) => !isBlankOrNull(name));
  });
  readonly email = computed(() => this.details().email);
  readonly phoneNumber = computed(() => this.details().phoneNumber);

  /** Reloads everything. On failure all stays as it is. */
  async refresh(): Promise<void> {
    await Promise.all([this.readStudyLevel(), this.refreshRecord()]).catch((error: unknown) =>
      reportFailure("Loading the student's study level", error),
    );
  }

  /** Reloads the name and the contact details. Never rejects. */
  async refreshRecord(): Promise<void> {
    // The e-mail may have been changed elsewhere.
    if (this.email() !== local.get('displayUid')) this.details.set(EMPTY);
    try {
      await this.readRecord();
    } catch (error) {
      reportFailure("Loading the student's name", error);
    }
  }

  private async readStudyLevel(): Promise<void> {
    const answer = await this.record.read(() =>
      answerOf(this.signUpService.getUserPreferences(this.getUDIDService.snakeIds())),
    );
    const level = answer?.user_preferences?.preferredStudyLevel?.[0]?.study_level_name;
    if (!isBlankOrNull(level)) local.set('studyLevel', level);
  }

  private async readRecord(): Promise<void> {
    const { email, cognito_uuid, device_uuid } = this.getUDIDService.getUuids();
    const counts = this.recordLoads.startInTurn();
    const answer = await this.record.read(() =>
      answerOf(this.signUpService.getStudentUdid(email, cognito_uuid, device_uuid, '')),
    );
    // Enquiries and applications change the name too, so an older response may arrive after a newer one.
    if (isBlankOrNull(answer?.result) || !counts()) return;
    const { firstName, lastName, primaryMobileNumber } = answer.result.studentBaseInfo;
    local.set('UserFirstName', firstName);
    local.set('uvoUserFirstName', firstName);
    local.set('UserLastName', lastName);
    this.firstName.refresh();
    this.details.set({
      firstName: firstName ?? '',
      lastName: lastName ?? '',
      email: email ?? '',
      phoneNumber: withoutDialCode(primaryMobileNumber),
    });
  }
}
