import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AppLife } from '@app/platform/app-life';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { PushMessages } from '@app/platform/push-messages';
import { countAsSave } from '../../base/http/pending-requests';
import { SessionOverlay } from '../../base/overlay/loading-overlay';
import { Popups } from '../../base/overlay/popups';
import { keyValueKeys, localKeys, sessionKeys } from '../../base/storage/keys';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local, session } from '../../base/storage/text-store';
import { type LogoutMode, SessionEnd } from './session-end';

type Keys<T> = (keyof T)[];

async function setUp(signOut: () => Promise<void>) {
  const overlay = { show: vi.fn(), hide: vi.fn() };
  const identity = { signOut: vi.fn(signOut), forgetSession: vi.fn() };
  const router = { navigateByUrl: vi.fn(async () => true) };
  const appLife = { restart: vi.fn(async () => undefined) };
  const popups = { closeAll: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: SessionOverlay, useValue: overlay },
      { provide: IdentityClient, useValue: identity },
      { provide: Router, useValue: router },
      { provide: Popups, useValue: popups },
      { provide: AppLife, useValue: appLife },
    ],
  });
  const storage = TestBed.inject(KeyValueStorage);
  for (const key of Object.keys(localKeys) as Keys<typeof localKeys>) local.set(key, 'x');
  for (const key of Object.keys(sessionKeys) as Keys<typeof sessionKeys>) session.set(key, 'x');
  for (const key of Object.keys(keyValueKeys) as Keys<typeof keyValueKeys>)
    await storage.set(key, 'x' as never);
  return { overlay, identity, router, popups, appLife, storage };
}

const kept = (keys: Record<string, string>, ...which: string[]) =>
  Object.keys(keys).filter((key) => which.includes(keys[key] ?? ''));

it.each<[string, LogoutMode | undefined, () => Promise<void>]>([
  ['on request', undefined, () => Promise.resolve()],
  ['when the app finds it over', 'false', () => Promise.resolve()],
  ['when the pool does not answer', undefined, () => Promise.reject(new ExpectedFailure('offline'))],
])('ends the session %s and restarts the app', async (_, mode, signOut) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { overlay, identity, appLife, storage } = await setUp(signOut);
  await TestBed.inject(SessionEnd).end(mode);
  expect(identity.signOut).toHaveBeenCalledWith();
  expect(overlay.show).toHaveBeenCalledTimes(mode === 'false' ? 0 : 1);
  expect(appLife.restart).toHaveBeenCalledOnce();
  expect(Object.keys(localStorage).sort()).toEqual(kept(localKeys, 'device').sort());
  expect(Object.keys(sessionStorage).sort()).toEqual(kept(sessionKeys, 'device').sort());
  expect(await storage.get('UserPreferences')).toBeNull();
  expect(await storage.get('loginMode')).toBeNull();
  expect(await storage.get('countryCode')).toBe('x');
});

it('neither restarts nor waits for saves when a request is refused before the sign-in', async () => {
  const { appLife, router, popups, overlay } = await setUp(() => Promise.resolve());
  local.removeStudentValues();
  let saved = (): void => undefined;
  void countAsSave(new Promise<void>((resolve) => (saved = resolve)));
  await TestBed.inject(SessionEnd).end();
  saved();
  expect(router.navigateByUrl).toHaveBeenCalledWith('/', { replaceUrl: true });
  expect(popups.closeAll).toHaveBeenCalled();
  expect(overlay.hide).toHaveBeenCalled();
  expect(appLife.restart).not.toHaveBeenCalled();
});

it('waits eight seconds for a save and the user pool together, and keeps the ids for the save', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const { identity, appLife } = await setUp(() => new Promise(() => undefined));
  let saved = (): void => undefined;
  void countAsSave(new Promise<void>((resolve) => (saved = resolve)));
  void TestBed.inject(SessionEnd).end();
  await vi.advanceTimersByTimeAsync(5000);
  expect(local.get('student_uuid')).toBe('x');
  expect(identity.signOut).not.toHaveBeenCalled();
  saved();
  await vi.advanceTimersByTimeAsync(500);
  await vi.waitFor(() => expect(identity.signOut).toHaveBeenCalled());
  expect(local.get('student_uuid')).toBeNull();
  expect(appLife.restart).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(2500);
  await vi.waitFor(() => expect(appLife.restart).toHaveBeenCalled());
});

it('ends the session once when several requests find it expired', async () => {
  const { identity, appLife } = await setUp(() => Promise.resolve());
  const sessionEnd = TestBed.inject(SessionEnd);
  await Promise.all([sessionEnd.end('false'), sessionEnd.end(), sessionEnd.end('false')]);
  expect(identity.signOut).toHaveBeenCalledOnce();
  expect(appLife.restart).toHaveBeenCalledOnce();
});

it('does not ask the user pool when the firewall blocks this phone', async () => {
  const { identity, appLife, storage } = await setUp(() => Promise.resolve());
  const setPushUser = vi.spyOn(TestBed.inject(PushMessages), 'setUser');
  await TestBed.inject(SessionEnd).end('rsError');
  expect(setPushUser).toHaveBeenCalledWith('');
  expect(identity.signOut).not.toHaveBeenCalled();
  expect(appLife.restart).toHaveBeenCalledOnce();
  expect(local.get('student_uuid')).toBeNull();
  expect(local.get('filterObj')).toBeNull();
  expect(await storage.get('loginMode')).toBeNull();
  expect(identity.forgetSession).toHaveBeenCalled();
});

it('removes what a page stores while the pool is answering', async () => {
  await setUp(async () => local.set('fromPageName', 'profile'));
  await TestBed.inject(SessionEnd).end();
  expect(local.get('fromPageName')).toBeNull();
});
