import { TestBed } from '@angular/core/testing';
import { noPreferences } from '@app/core/student/preferences/study-preferences';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { PoolError } from '@app/platform/identity/identity-client';
import { of, throwError } from 'rxjs';
import { blocked, end, signInSurroundings } from '../../../testing/sign-in-surroundings';
import { SignIn } from './sign-in';

const email = 'amara@example.com';
const preferences = { ...noPreferences(), subject: [{ subject_id: '1', subject_name: 'Law' }] };
const answered = (how: unknown) => (how instanceof Error ? throwError(() => how) : of(how));

async function attempt({
  signIn = { attributes: { sub: 'C1', email } } as unknown,
  studentUUID = 'S1',
  stored = { message: 'success', user_preferences: preferences } as unknown,
  firstVisit = false,
} = {}) {
  const signUpService = {
    getStudentUdid: vi.fn(() => of({ studentUUID })),
    studentLogBff: vi.fn(() => of({ studentUuid: 'S2' })),
    getUserPreferences: vi.fn(() => answered(stored)),
  };
  const surroundings = signInSurroundings({ signIn: () => end(signIn) }, signUpService);
  const outcome = await TestBed.inject(SignIn).attempt({
    email,
    password: 'x',
    firstVisit,
    pageName: 'Signin',
    hasLeft: () => Promise.resolve(false),
  });
  return { outcome, signUpService, ...surroundings, storage: TestBed.inject(KeyValueStorage) };
}

it.each([
  ['wrong password', 'NotAuthorizedException', 'Incorrect username or password.', null, 'Incorrect password'],
  ['failed', 'NotAuthorizedException', 'User is disabled.', 'User is disabled.', 'User is disabled.'],
  ['failed', 'UserNotConfirmedException', '', 'please complete the verification', 'Signin_Failure_Email'],
  ['failed', 'NetworkError', 'Network error', 'Network error', 'Network error'],
  ['unknown e-mail', 'UserNotFoundException', 'User does not exist.', null, null],
])('ends as "%s" on %s: %s', async (expected, code, message, toast, reported) => {
  const { outcome, uiUtil, reports } = await attempt({ signIn: new PoolError(code, message) });
  expect(outcome).toBe(expected);
  expect(uiUtil.showToast.mock.calls.flat()).toEqual(toast ? [expect.stringContaining(toast)] : []);
  if (reported) expect(reports()).toContain(reported);
  else expect(reports()).toBe('[[],[],[]]');
  expect(local.get('cognito_uuid')).toBeNull();
});

it('explains a block by the firewall and reports nothing', async () => {
  const { uiUtil, reports } = await attempt({ signIn: blocked });
  expect(uiUtil.openRedShieldErrorPopUp).toHaveBeenCalledWith('A1', 'loginPage');
  expect(reports()).toBe('[[],[],[]]');
});

it('creates a missing student record before it requests the preferences', async () => {
  const { outcome, signUpService, storage, adjust } = await attempt({ studentUUID: '' });
  expect(signUpService.studentLogBff).toHaveBeenCalledWith(
    expect.objectContaining({ email, cognito_uuid: 'C1', student_uuid: null }),
  );
  expect(signUpService.getUserPreferences).toHaveBeenCalledWith(
    expect.objectContaining({ student_uuid: 'S2', cognito_uuid: 'C1' }),
  );
  expect(await storage.get('UserPreferences')).toEqual(preferences);
  expect(adjust.homeNavigation).toHaveBeenCalledOnce();
  expect(outcome).toBe('done');
});

it('forgets the country that somebody else has named in the onboarding questions', async () => {
  local.set('preOipCountryCode', 'IN');
  await attempt();
  expect(local.get('preOipCountryCode')).toBeNull();
});

it('counts a list that the backend leaves out as one without a choice', async () => {
  const { subject } = preferences;
  const { storage } = await attempt({ stored: { message: 'success', user_preferences: { subject } } });
  expect(await storage.get('UserPreferences')).toEqual(preferences);
});

it.each([
  ['there are none', { message: 'none' }, null],
  ['they cannot be read, which whoever saves any has to know', new ExpectedFailure('500'), true],
])('goes home with empty preferences when %s', async (_, stored, unread) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { storage, adjust } = await attempt({ stored });
  expect(await storage.get('UserPreferences')).toEqual(noPreferences());
  expect(await storage.get('preferencesUnread')).toBe(unread);
  expect(adjust.homeNavigation).toHaveBeenCalledOnce();
});

it('leaves the preferences alone on a first visit, and puts the onboarding answers aside', async () => {
  const { signUpService, onboardingAnswers, router, adjust } = await attempt({ firstVisit: true });
  expect(signUpService.getUserPreferences).not.toHaveBeenCalled();
  expect(onboardingAnswers.keep).toHaveBeenCalledOnce();
  expect(adjust.adjustEventTracking).not.toHaveBeenCalled();
  expect(router.navigateByUrl).toHaveBeenCalledWith('/on-boarding-welcome');
});
