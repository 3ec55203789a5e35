import { computed, inject, Injectable, signal } from '@angular/core';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { FirstName } from '@app/core/student/identity/first-name';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { onSignOut } from '@app/core/base/event-bus/on-sign-out';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';

interface Header {
  firstName: string;
  lastName: string;
  email: string;
  phoneNumber: string;
}

const EMPTY: Header = { firstName: '', lastName: '', email: '', phoneNumber: '' };

/** A number is stored as dialling code, space, number; the menu shows only the last part. */
const withoutDialCode = (number: string | null): string => /^\S* (.*)$/.exec(number ?? '')?.[1] ?? '';

/** The student's name and contact details in the menu header. */
@Injectable({ providedIn: 'root' })
export class StudentHeader {
  private readonly signUpService = inject(SignUpService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly firstName = inject(FirstName);
  private readonly header = signal(EMPTY);

  readonly name = computed(() => {
    const { firstName, lastName } = this.header();
    return firstName || lastName ? `${firstName} ${lastName}` : 'Hello';
  });
  readonly email = computed(() => this.header().email);
  readonly phoneNumber = computed(() => this.header().phoneNumber);

  constructor() {
    onSignOut(() => this.header.set(EMPTY));
  }

  /** Reloads at each return to the home page; on failure the header stays unchanged. */
  async refresh(): Promise<void> {
    // The e-mail may have been changed elsewhere.
    if (this.header().email !== local.get('displayUid')) this.header.set(EMPTY);
    await Promise.all([this.readStudyLevel(), this.readRecord()]).catch((error: unknown) =>
      reportFailure('Refreshing the menu header', error),
    );
  }

  private async readStudyLevel(): Promise<void> {
    const email = local.get('displayUid');
    const answer = await answerOf(this.signUpService.getUserPreferences(this.getUDIDService.snakeIds()));
    const level = answer?.user_preferences?.preferredStudyLevel?.[0]?.study_level_name;
    if (!isBlankOrNull(level) && email === local.get('displayUid')) local.set('studyLevel', level);
  }

  private async readRecord(): Promise<void> {
    const { email, cognito_uuid, device_uuid } = this.getUDIDService.getUuids();
    const request = this.signUpService.getStudentUdid(email, cognito_uuid, device_uuid, '');
    const record = (await answerOf(request))?.result;
    // Another student may have signed in while the request was pending.
    if (isBlankOrNull(record) || email !== local.get('displayUid')) return;
    const { firstName, lastName, primaryMobileNumber } = record.studentBaseInfo;
    local.set('UserFirstName', firstName);
    this.firstName.refresh();
    local.set('UserLastName', lastName);
    const phoneNumber = withoutDialCode(primaryMobileNumber);
    this.header.set({
      firstName: firstName ?? '',
      lastName: lastName ?? '',
      email: email ?? '',
      phoneNumber,
    });
  }
}
