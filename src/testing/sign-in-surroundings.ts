/*
 * Surrounds sign-in and sign-up code with mocks, so that its tests need no server.
 * `signInSurroundings` registers them with `TestBed`, next to the identity and sign-up fakes that
 * a test passes in, and returns the ones to check. `end` turns a value or an error, such as
 * `blocked`, into the promise that a fake call returns.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { OnboardingAnswers } from '@app/core/api/onboarding/onboarding-answers';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { AdjustService } from '@app/core/tracking/attribution/adjust.service';
import { Labels } from '@app/core/base/labels/labels';
import { UiUtilService } from '@app/core/ui-util.service';
import { IdentityClient, PoolError } from '@app/platform/identity/identity-client';

/** A firewall response instead of the user pool's. */
export const blocked = new PoolError('{"code":429,"incident_id":"A1"}', 'Too many requests');

/** Settles a fake call: an error rejects, anything else is the response. */
export const end = (how: unknown) => (how instanceof Error ? Promise.reject(how) : Promise.resolve(how));

/** Fakes for everything that a sign-in or sign-up calls, with the given user pool and backend responses. */
export function signInSurroundings(identity: object, signUpService: object) {
  // `showToastbyKey` passes its key on to `showToast`, so a check on `showToast` covers both.
  const uiUtil = {
    showLoader: vi.fn(),
    hideLoader: vi.fn(),
    showToast: vi.fn(),
    showToastbyKey: vi.fn((key: string) => uiUtil.showToast(key)),
    openRedShieldErrorPopUp: vi.fn(),
  };
  // Not returned itself: `reports` gives the calls of `track`, `logEvent` and `eventLogInMP`,
  // grouped by method and not in order of time.
  const analytics = {
    track: vi.fn(),
    logEvent: vi.fn(),
    eventLogInMP: vi.fn(),
    uxCamUserProperty: vi.fn(),
    xtremePushTag: vi.fn(),
    xtrempushSetUser: vi.fn(),
    refreshFlags: vi.fn(),
  };
  const adjust = { adjustEventTracking: vi.fn(), homeNavigation: vi.fn() };
  const onboardingAnswers = { keep: vi.fn(), send: vi.fn(), unsent: vi.fn(() => Promise.resolve(null)) };
  const router = { navigateByUrl: vi.fn() };
  // Must run before the test injects anything, since `TestBed` refuses new providers after that.
  // `identity` is spread last, so it can replace `federatedUserId`; a spread copies own properties
  // only, so methods on a class prototype would be lost. `Labels` returns the key itself, so texts
  // can be checked by key.
  TestBed.configureTestingModule({
    providers: [
      { provide: IdentityClient, useValue: { federatedUserId: () => null, ...identity } },
      { provide: SignUpService, useValue: signUpService },
      { provide: UiUtilService, useValue: uiUtil },
      { provide: OnboardingAnswers, useValue: onboardingAnswers },
      { provide: AnalyticsService, useValue: analytics },
      { provide: AdjustService, useValue: adjust },
      { provide: Labels, useValue: { text: (key: string) => key } },
      { provide: Router, useValue: router },
    ],
  });
  /** Everything that has been reported, as one string. */
  const reports = () =>
    JSON.stringify(
      [analytics.track, analytics.logEvent, analytics.eventLogInMP].map(({ mock }) => mock.calls),
    );
  return { uiUtil, onboardingAnswers, adjust, router, reports };
}
