import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { SignUpDetails } from '@app/core/api/account/sign-up-details';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { keepEmail } from '@app/core/student/identity/student-id';
import { UiUtilService } from '@app/core/ui-util.service';
import { UtilityService } from '@app/core/utility.service';
import { paths } from '@app/core/base/routing/paths';
import { NewStudent } from '../user-pool/new-student';
import type { HasLeft } from '../page-overlay';
import { PoolFailures } from '../user-pool/pool-failures';
import { PoolSignUp } from '../user-pool/pool-sign-up';
import { SignedInStudent } from '../user-pool/signed-in-student';

const { screen, event_name, category, label } = AnalyticsConstants;

/** The page name for the firewall popup. */
const PAGE = 'mobileNumber';

type PhoneNumber = [code: string, number: string];

/** "known": the account exists already. */
type Outcome = 'done' | 'known' | 'wrong number' | 'failed';

/** Signs a student up whose details are known, with the phone number if there is one. */
@Injectable({ providedIn: 'root' })
export class MobileSignUp {
  private readonly poolSignUp = inject(PoolSignUp);
  private readonly failures = inject(PoolFailures);
  private readonly newStudent = inject(NewStudent);
  private readonly signedIn = inject(SignedInStudent);
  private readonly analytics = inject(AnalyticsService);
  private readonly utilityService = inject(UtilityService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly router = inject(Router);

  /**
   * Shows every failure itself, except a phone number that the pool refuses. The next attempt goes on from where this
   * one failed.
   */
  async attempt(details: SignUpDetails, phone: PhoneNumber | null, hasLeft: HasLeft): Promise<Outcome> {
    keepEmail(details.email ?? '');
    const outcome = await this.register(details, phone, hasLeft);
    if (outcome === 'known') await this.router.navigateByUrl('/create-account', { replaceUrl: true });
    if (outcome !== 'done') return outcome;
    if (!(await this.enter(details, phone, hasLeft)) || (await hasLeft())) return 'failed';
    await this.router.navigateByUrl(paths.home);
    return 'done';
  }

  private async register(
    { email = '', username = '', password = '' }: SignUpDetails,
    phone: PhoneNumber | null,
    hasLeft: HasLeft,
  ): Promise<Outcome> {
    try {
      const clean = await this.poolSignUp.create({ email, username, password, phone: phone?.join('') });
      const parameters = { Category: category.signUp, Label: label.signUp, pageName: screen.signup };
      if (clean) this.analytics.logEvent(event_name.signUpEmail, parameters);
      return (await hasLeft()) ? 'failed' : 'done';
    } catch (error) {
      if (await hasLeft()) return 'failed';
      const failure = await this.failures.explain(error, PAGE);
      if (!failure) return 'failed';
      if (failure.name === 'InvalidParameterException') return 'wrong number';
      void this.uiUtil.showToast(failure.message);
      return failure.name === 'UsernameExistsException' ? 'known' : 'failed';
    }
  }

  private async enter(details: SignUpDetails, phone: PhoneNumber | null, hasLeft: HasLeft): Promise<boolean> {
    const { username = '', password = '', email = '' } = details;
    const user = await this.newStudent.signIn(username, password, PAGE, hasLeft);
    if (!user) return false;
    const { notificationFlag = 'no', termsFlag = 'no', termsVersion = null } = details;
    const consent = { notificationFlag, termsFlag, termsVersion };
    const studentId = await this.newStudent.record(user, email, phone?.join(' ') ?? '', consent, hasLeft);
    if (!studentId) return false;
    this.signedIn.introduce();
    this.utilityService.firebaseCommonMethod(
      event_name.signUpEmail,
      category.signUp,
      label.signUp,
      category.signUp,
    );
    return true;
  }
}
