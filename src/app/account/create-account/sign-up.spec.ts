/*
 * Tests sign-up attempts against a stubbed user pool and backend. An attempt first probes the pool
 * with the password entered; if the user is unknown, it signs up, signs in and fetches the student
 * record. The tests cover its three outcomes: "known" for an existing account, "failed" for
 * staying on the form and "done" for going on. A further group repeats the attempt in the same
 * test, because an interrupted sign-up has to be completed by the next tap.
 */
import { TestBed } from '@angular/core/testing';
import { local } from '@app/core/base/storage/text-store';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { PoolError } from '@app/platform/identity/identity-client';
import { blocked, end, signInSurroundings } from '../../../testing/sign-in-surroundings';
import { SignUp } from './sign-up';

const email = 'amara@example.com';
const user = { username: 'u', attributes: { sub: 'C1', email } };
const session = { accessToken: 'A' };
/**
 * The default answer to the probe: the e-mail is free, so the attempt goes on to sign up.
 */
const unknown = new PoolError('UserNotFoundException', 'User does not exist.');

const noRecord = new ExpectedFailure('500');

const consent = { notificationFlag: 'no', contactMeBy: 'Phone,Email', termsFlag: 'yes' } as const;

/** Tries to sign up, with each pool and backend call stubbed by an error or a response. */
async function attempt({
  probe = unknown,
  signUp,
  signIn = user,
  studentId = 'S1',
}: {
  /**
   * Either an error or a session, the latter meaning that the password fits an existing account.
   * Without arguments every step succeeds.
   */
  probe?: unknown;
  signUp?: Error;
  signIn?: unknown;
  studentId?: string | Error;
} = {}) {
  // Only the first password check gets the probe's answer. Later ones succeed, as they would once
  // the account exists with this password.
  const identity = {
    checkPassword: vi.fn(() => end({})).mockImplementationOnce(() => end(probe)),
    signIn: vi.fn(() => end(signIn)),
    signUp: vi.fn(() => end(signUp)),
    endEverywhere: vi.fn(() => Promise.resolve()),
  };
  const getCustomerBFF = vi.fn(() => end(studentId));
  const { uiUtil, router, reports } = signInSurroundings(identity, { getCustomerBFF });
  const hasLeft = vi.fn(() => Promise.resolve(false));
  // `TestBed` gives the same `SignUp` each time within a test, so a second call sees what the
  // first one remembered.
  const again = () => TestBed.inject(SignUp).attempt({ email, password: 'Sunrise-27', consent, hasLeft });
  const outcome = await again();
  // The reports are read once, after the first attempt; calls of `again` don't update them.
  return { outcome, again, hasLeft, identity, getCustomerBFF, uiUtil, router, reports: reports() };
}

it.each([
  ['is unconfirmed', new PoolError('UserNotConfirmedException', '')],
  ['has another password', new PoolError('NotAuthorizedException', 'Incorrect username or password.')],
  ['has this very password', session],
])('recognises an e-mail whose account %s', async (_, probe) => {
  const { outcome, identity } = await attempt({ probe });
  expect(outcome).toBe('known');
  expect(identity.signUp).not.toHaveBeenCalled();
  // Here the probe itself has signed the student in, so that session has to be ended before the
  // student is sent to the login.
  if (probe === session) expect(identity.endEverywhere).toHaveBeenCalledWith(session);
});

// The columns after the course are the toast expected, or null if there is none, and whether
// "SignUp-Failed" is reported. Refusals by the pool are reported; network trouble, a missing
// record and the firewall are not.
it.each([
  ['the probe is refused', { probe: new PoolError('ResourceNotFoundException', 'Gone') }, '"Gone"', true],
  ['the sign-up is refused', { signUp: new PoolError('InvalidPasswordException', 'Weak') }, 'Weak', true],
  ['the sign-in fails', { signIn: new PoolError('NetworkError', 'Network error') }, 'Network error', false],
  ['there is no student record', { studentId: noRecord }, 'commonPage.wentWrong', false],
  ['the firewall blocks the probe', { probe: blocked }, null, false],
  ['the firewall blocks the sign-up', { signUp: blocked }, null, false],
])('stays on the form when %s', async (_, course, toast, reported) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { outcome, uiUtil, router, reports } = await attempt(course);
  expect(outcome).toBe('failed');
  expect(router.navigateByUrl).not.toHaveBeenCalled();
  expect(uiUtil.showToast.mock.calls).toEqual(toast ? [[toast]] : []);
  // The pop-up is expected exactly when one of the stubbed answers is the firewall's. It takes the
  // place of the toast.
  expect(uiUtil.openRedShieldErrorPopUp.mock.calls).toEqual(
    Object.values(course).includes(blocked) ? [['A1', 'createAccount']] : [],
  );
  expect(reports.includes('SignUp-Failed')).toBe(reported);
});

// In both cases the pool may already hold the account although the student saw a failure. The next
// attempt must not mistake it for somebody's older account.
it.each([
  ['the student record was missing', { studentId: noRecord }],
  ['the pool’s response was lost', { signUp: new PoolError('NetworkError', 'Network error') }],
])('completes the sign-up at the next tap when %s', async (_, course) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { again, identity, getCustomerBFF, router } = await attempt(course);
  expect(router.navigateByUrl).not.toHaveBeenCalled();

  // With another password the way goes through the login.
  identity.checkPassword.mockRejectedValueOnce(new PoolError('NotAuthorizedException', 'No'));
  expect(await again()).toBe('known');

  // From here another sign-up is answered as by a pool that already has the user, and the student
  // record arrives. The password check is back to its default and succeeds.
  identity.signUp.mockRejectedValueOnce(new PoolError('UsernameExistsException', 'User already exists'));
  getCustomerBFF.mockResolvedValueOnce('S1');
  expect(await again()).toBe('done');
  // The session belongs to the sign-up being completed, so it must not be ended as in the test of
  // known accounts.
  expect(identity.endEverywhere).not.toHaveBeenCalled();
  // The consents given on the form have to reach the backend on the completing attempt too.
  expect(getCustomerBFF).toHaveBeenLastCalledWith(email, '', 'C1', expect.objectContaining(consent));

  // From now on the account is one that the student has.
  expect(await again()).toBe('known');
});

it('stores and opens nothing once the student has left the page', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { again, hasLeft, getCustomerBFF, router } = await attempt({ studentId: noRecord });
  // The student leaves while the backend call is under way: `hasLeft` turns true just before the
  // record arrives, so an answer obtained earlier would be out of date.
  getCustomerBFF.mockImplementationOnce(() => {
    hasLeft.mockResolvedValue(true);
    return Promise.resolve('S1');
  });
  await again();
  expect(router.navigateByUrl).not.toHaveBeenCalled();
  // Neither id may be stored, although the record was delivered.
  expect([local.get('student_uuid'), local.get('cognito_uuid')]).toEqual([null, null]);
});

// In the second case the pool's trigger fails after confirmation, when the account already exists,
// so the error must not stop the sign-up.
it.each([
  ['cleanly', {}],
  [
    'although the pool’s own follow-up fails',
    { signUp: new PoolError('UserLambdaValidationException', 'PostConfirmation failed with error X.') },
  ],
])('goes on to the onboarding welcome %s', async (_, course) => {
  const { outcome, router, reports } = await attempt(course);
  expect(outcome).toBe('done');
  expect(router.navigateByUrl).toHaveBeenCalledWith('/on-boarding-welcome');
  expect(reports).toContain('SignedUp');
  // The keys are spelled as they are stored, "isPassowrdLogin" included; another spelling would
  // read null.
  const stored = (['student_uuid', 'cognito_uuid', 'displayUid', 'isPassowrdLogin'] as const).map((key) =>
    local.get(key),
  );
  expect(stored).toEqual(['S1', 'C1', email, 'true']);
});
