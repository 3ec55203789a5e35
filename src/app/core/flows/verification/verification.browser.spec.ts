import { TestBed } from '@angular/core/testing';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { provideIonicAngular } from '@ionic/angular/provide';
import axe from 'axe-core';
import { of, throwError } from 'rxjs';
import { page } from 'vitest/browser';
import { SignUpService } from '../../api/account/sign-up.service';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { DiscoverPageService } from '../../api/discover/discover-page.service';
import { Popups } from '../../base/overlay/popups';
import { local } from '../../base/storage/text-store';
import { VerificationChecks } from './verification-checks';

/** The popup's code is loaded lazily. */
const LONG_TIMEOUT = { timeout: 5000 };

const student = (primaryEmailVerified: boolean) =>
  of({ result: { studentBaseInfo: { primaryEmailVerified } } });

function setUp({ phoneVerified = false } = {}) {
  const getStudentUdid = vi.fn(() => student(false));
  const sendVerificationLinkEndPoint = vi.fn(() => of({}));
  const currentUser = async () => ({ attributes: { phone_number_verified: String(phoneVerified) } });
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ mode: 'md', useSetInputAPI: true }),
      { provide: IdentityClient, useValue: { currentUser, federatedUserId: () => null } },
      { provide: SignUpService, useValue: { getStudentUdid } },
      { provide: DiscoverPageService, useValue: { sendVerificationLinkEndPoint } },
      { provide: AnalyticsService, useValue: { logEvent: vi.fn() } },
    ],
  });
  return { checks: TestBed.inject(VerificationChecks), getStudentUdid, sendVerificationLinkEndPoint };
}

const tap = (name: string) => page.getByRole('button', { name }).click();
const shows = (text: string) => expect.element(page.getByText(text), LONG_TIMEOUT).toBeVisible();

it('asks nothing of a student whose phone number is verified', async () => {
  const { checks } = setUp({ phoneVerified: true });
  expect(await checks.checkPhoneOrEmail('enquiry')).toBe('verified');
});

it('waits until the e-mail is verified', async () => {
  const { checks, getStudentUdid, sendVerificationLinkEndPoint } = setUp();
  const result = checks.checkPhoneOrEmail('enquiry');
  await tap("I've verified");
  await shows('Make sure that you have verified');
  const { violations } = await axe.run(document.querySelector('ion-modal') as HTMLElement);
  expect(violations.map(({ id }) => id)).toEqual([]);

  await tap('Resend verification mail');
  await shows('Resend verification mail in 90 seconds');
  expect(sendVerificationLinkEndPoint).toHaveBeenCalledTimes(2);

  getStudentUdid.mockReturnValue(student(true));
  await tap("I've verified");
  expect(await result).toBe('dismissTrue');
});

it('says that the e-mail could not be checked, and lets the student try again', async () => {
  const warning = vi.spyOn(console, 'warn').mockReturnValue();
  const { checks, getStudentUdid } = setUp();
  const result = checks.askToVerify('enquiry');
  getStudentUdid.mockReturnValueOnce(throwError(() => new ExpectedFailure('down')) as never);
  await tap("I've verified");
  await expect.poll(() => document.querySelector('ion-toast'), LONG_TIMEOUT).not.toBeNull();
  expect(warning).toHaveBeenCalledOnce();
  getStudentUdid.mockReturnValue(student(true));
  await tap("I've verified");
  expect(await result).toBe('dismissTrue');
});

it('offers another link as soon as the wait is over', async () => {
  local.set('timerValue', Date.now() - 89_500);
  const { checks } = setUp();
  const result = checks.askToVerify('enquiry');
  await shows('Resend verification mail in 90 seconds');
  await tap('Resend verification mail');
  await tap('Back');
  expect(await result).toBe('emailNotVerified');
});

it('treats a lost network as not verified', async () => {
  const { checks } = setUp();
  const result = checks.askToVerify('enquiry');
  await shows('Why is verification important?');
  await TestBed.inject(Popups).closeTop();
  expect(await result).toBe('emailNotVerified');
});
