import { computed, inject, Injectable, signal } from '@angular/core';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { UtilityService } from '@app/core/utility.service';

/** Name and e-mail state at the top of the profile. Provided by the page, so it goes with it. */
@Injectable()
export class StudentSummary {
  private readonly signUpService = inject(SignUpService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly utilityService = inject(UtilityService);

  private readonly names = signal<string[]>([]);
  readonly name = computed(() => this.names().join(' '));
  readonly initials = computed(() =>
    local.get('profileImgUrl')
      ? ''
      : this.names()
          .map((name) => [...name][0])
          .join(''),
  );
  readonly email = signal('');
  readonly emailVerified = signal(false);
  readonly emailVerificationFlag = local.get('email_verification') === 'on';

  async getUserName(): Promise<void> {
    const { email, cognito_uuid, device_uuid } = this.getUDIDService.getUuids();
    try {
      const { result } = await answerOf(
        this.signUpService.getStudentUdid(email, cognito_uuid, device_uuid, ''),
      );
      // Another student may have signed in meanwhile.
      if (isBlankOrNull(result) || email !== local.get('displayUid')) return;
      const { firstName, lastName } = result.studentBaseInfo;
      this.names.set([firstName, lastName].filter((name) => !isBlankOrNull(name)));
      this.email.set(email ?? '');
      local.set('uvoUserFirstName', firstName);
    } catch (error) {
      reportFailure("Loading the student's name", error);
    }
  }

  async checkEmail(): Promise<void> {
    try {
      const isChecked = local.get('email_verification') !== 'off';
      this.emailVerified.set(isChecked && (await this.utilityService.checkEmailVerified()));
    } catch (error) {
      reportFailure('Checking the e-mail address', error);
    }
  }

  async openEmailverification(): Promise<void> {
    const result = await this.utilityService.enquiryEmailVerification('user-profile');
    if (result === 'dismissTrue') this.emailVerified.set(true);
  }
}
