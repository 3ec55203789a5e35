import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { SignUpDetails } from '@app/core/account/sign-up-details';
import { SignUpService } from '@app/core/account/sign-up.service';
import { AnalyticsConstants } from '@app/core/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { dropForeignStudentId } from '@app/core/identity/student-id';
import { Labels } from '@app/core/labels/labels';
import { UiUtilService } from '@app/core/ui-util.service';
import { UtilityService } from '@app/core/utility.service';
import { IdentityClient, type PoolUser } from '@app/platform/identity/identity-client';
import { PoolFailures } from '../pieces/pool-failures';
import { PoolSignUp } from '../pieces/pool-sign-up';
import { SignedInStudent } from '../pieces/signed-in-student';

const { event_name, category, label } = AnalyticsConstants;

/** The screen's name for the popup of a firewall block. */
const PAGE = 'mobileNumber';

export type PhoneNumber = [code: string, number: string];

/** Signs a student up whose details are known, with the phone number if there is one. */
@Injectable({ providedIn: 'root' })
export class MobileSignUp {
  private readonly identity = inject(IdentityClient);
  private readonly poolSignUp = inject(PoolSignUp);
  private readonly failures = inject(PoolFailures);
  private readonly signedIn = inject(SignedInStudent);
  private readonly signUpService = inject(SignUpService);
  private readonly analytics = inject(AnalyticsService);
  private readonly utilityService = inject(UtilityService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly labels = inject(Labels);
  private readonly router = inject(Router);

  /** Whatever goes wrong has been said, except that the pool does not take the number. */
  async attempt(details: SignUpDetails, phone: PhoneNumber | null): Promise<'wrong number' | 'over'> {
    dropForeignStudentId(details.email ?? '');
    void this.uiUtil.showLoader();
    try {
      const outcome = await this.register(details, phone);
      if (outcome === 'registered') await this.enter(details, phone);
      return outcome === 'wrong number' ? outcome : 'over';
    } finally {
      await this.uiUtil.hideLoader();
    }
  }

  private async register(
    { email = '', username = '', password = '' }: SignUpDetails,
    phone: PhoneNumber | null,
  ): Promise<'registered' | 'wrong number' | 'refused'> {
    try {
      const clean = await this.poolSignUp.create({ email, username, password, phone: phone?.join('') });
      const parameters = { Category: category.signUp, Label: label.signUp, pageName: category.signUp };
      if (clean) this.analytics.logEvent(event_name.signUpEmail, parameters);
      return 'registered';
    } catch (error) {
      const failure = await this.failures.explain(error, PAGE);
      if (failure?.name === 'InvalidParameterException') return 'wrong number';
      if (failure?.name === 'UsernameExistsException') {
        void this.uiUtil.showToast(failure.message);
        await this.uiUtil.hideLoader();
        await this.router.navigateByUrl('/create-account', { replaceUrl: true });
      }
      return 'refused';
    }
  }

  private async enter(details: SignUpDetails, phone: PhoneNumber | null): Promise<void> {
    const { email = '', username = '', password = '' } = details;
    let user: PoolUser;
    try {
      user = await this.identity.signIn(username, password);
    } catch (error) {
      const failure = await this.failures.explain(error, PAGE);
      if (failure) void this.uiUtil.showToast(failure.message);
      return;
    }
    const account = await this.signedIn.keep(user);
    const { notificationFlag = 'no', termsFlag = 'no', termsVersion = null } = details;
    try {
      const consent = { notificationFlag, termsFlag, termsVersion };
      await this.signUpService.getCustomerBFF(email, phone?.join(' ') ?? '', account.sub, consent);
    } catch (error) {
      console.warn('The address could not be looked up', error);
      void this.uiUtil.showToast(this.labels.text('commonPage.wentWrong'));
      return;
    }
    this.signedIn.introduce(account.email);
    await this.uiUtil.hideLoader();
    this.utilityService.firebaseCommonMethod(
      event_name.signUpEmail,
      category.signUp,
      label.signUp,
      category.signUp,
    );
    await this.router.navigateByUrl('/home');
  }
}
