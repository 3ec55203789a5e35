import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { PushMessages } from '@app/platform/push-messages';
import { MenuController } from '@ionic/angular/menu-controller';
import { SessionOverlay } from '../../base/overlay/loading-overlay';
import { Popups } from '../../base/overlay/popups';
import { keyValueKeys, localKeys, sessionKeys } from '../../base/storage/keys';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local, session } from '../../base/storage/text-store';
import { type LogoutMode, SessionEnd } from './session-end';
import { NEVER } from 'rxjs';

type Keys<T> = (keyof T)[];

async function setUp(signOut: () => Promise<void>) {
  const overlay = { show: vi.fn(), hide: vi.fn() };
  const identity = { signOut: vi.fn(signOut), forgetSession: vi.fn() };
  const router = { navigateByUrl: vi.fn(async () => true), events: NEVER };
  const popups = { closeAll: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: SessionOverlay, useValue: overlay },
      { provide: IdentityClient, useValue: identity },
      { provide: Router, useValue: router },
      { provide: Popups, useValue: popups },
      { provide: MenuController, useValue: { close: vi.fn() } },
    ],
  });
  const storage = TestBed.inject(KeyValueStorage);
  for (const key of Object.keys(localKeys) as Keys<typeof localKeys>) local.set(key, 'x');
  for (const key of Object.keys(sessionKeys) as Keys<typeof sessionKeys>) session.set(key, 'x');
  for (const key of Object.keys(keyValueKeys) as Keys<typeof keyValueKeys>)
    await storage.set(key, 'x' as never);
  return { overlay, identity, router, popups, storage };
}

const kept = (keys: Record<string, string>, ...which: string[]) =>
  Object.keys(keys).filter((key) => which.includes(keys[key] ?? ''));

it.each<[string, LogoutMode | undefined, () => Promise<void>]>([
  ['on request', undefined, () => Promise.resolve()],
  ['when the app finds it over', 'false', () => Promise.resolve()],
  ['when the pool does not answer', undefined, () => Promise.reject(new ExpectedFailure('offline'))],
])('ends the session %s and opens the welcome screen', async (_, mode, signOut) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { overlay, identity, router, popups, storage } = await setUp(signOut);
  await TestBed.inject(SessionEnd).end(mode);
  expect(identity.signOut).toHaveBeenCalledWith({ global: true });
  expect(overlay.show).toHaveBeenCalledTimes(mode === 'false' ? 0 : 1);
  expect(router.navigateByUrl).toHaveBeenCalledWith('/', { replaceUrl: true });
  expect(popups.closeAll).toHaveBeenCalled();
  expect(Object.keys(localStorage).sort()).toEqual(kept(localKeys, 'device').sort());
  expect(Object.keys(sessionStorage).sort()).toEqual(kept(sessionKeys, 'device').sort());
  expect(await storage.get('UserPreferences')).toBeNull();
  expect(await storage.get('loginMode')).toBeNull();
  expect(await storage.get('countryCode')).toBe('x');
});

it('opens the welcome screen also when the network hangs', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const { identity, router } = await setUp(() => new Promise(() => undefined));
  const ended = TestBed.inject(SessionEnd).end();
  await vi.waitFor(() => expect(identity.signOut).toHaveBeenCalled());
  expect(router.navigateByUrl).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(10_000);
  await ended;
  expect(router.navigateByUrl).toHaveBeenCalledWith('/', { replaceUrl: true });
});

it('ends the session once when several requests find it expired', async () => {
  const { identity, router } = await setUp(() => Promise.resolve());
  const sessionEnd = TestBed.inject(SessionEnd);
  await Promise.all([sessionEnd.end('false'), sessionEnd.end(), sessionEnd.end('false')]);
  expect(identity.signOut).toHaveBeenCalledOnce();
  expect(router.navigateByUrl).toHaveBeenCalledOnce();
});

it('does not ask the user pool when the firewall blocks this phone', async () => {
  const { identity, router, storage } = await setUp(() => Promise.resolve());
  const setPushUser = vi.spyOn(TestBed.inject(PushMessages), 'setUser');
  await TestBed.inject(SessionEnd).end('rsError');
  expect(setPushUser).toHaveBeenCalledWith('');
  expect(identity.signOut).not.toHaveBeenCalled();
  expect(router.navigateByUrl).toHaveBeenCalledWith('/', { replaceUrl: true });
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
