import { computed, inject, Injectable, signal } from '@angular/core';
import { StudentDetails } from '@app/core/api/account/student-details';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { local } from '@app/core/base/storage/text-store';
import { UtilityService } from '@app/core/utility.service';

/** Name and e-mail state at the top of the profile. Provided by the page, so it goes with it. */
@Injectable()
export class StudentSummary {
  private readonly details = inject(StudentDetails);
  private readonly utilityService = inject(UtilityService);

  readonly name = computed(() => this.details.names().join(' '));
  readonly initials = computed(() =>
    local.get('profileImgUrl')
      ? ''
      : this.details
          .names()
          .map((name) => [...name][0])
          .join(''),
  );
  readonly email = this.details.email;
  /** Undefined until the check has ended. */
  readonly emailVerified = signal<boolean | undefined>(undefined);
  readonly emailVerificationFlag = local.get('email_verification') === 'on';

  getUserName(): Promise<void> {
    return this.details.refreshRecord();
  }

  async checkEmail(): Promise<void> {
    try {
      const isChecked = local.get('email_verification') !== 'off';
      this.emailVerified.set(isChecked && (await this.utilityService.checkEmailVerified()));
    } catch (error) {
      reportFailure('Checking the e-mail address', error);
      this.emailVerified.update((known) => known ?? false);
    }
  }

  async openEmailverification(): Promise<void> {
    const result = await this.utilityService.enquiryEmailVerification('user-profile');
    if (result === 'dismissTrue') this.emailVerified.set(true);
  }
}
