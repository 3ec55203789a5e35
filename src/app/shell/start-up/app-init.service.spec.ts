import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { LanguageService } from '@app/core/base/labels/language.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { AppVersionResponse } from '@wire/start';
import { of, throwError } from 'rxjs';
import { StatusPages } from '../status-pages/status-pages';
import { AppInitService } from './app-init.service';
import { AppVersionService } from './app-version.service';

function setUp(...answers: (AppVersionResponse | Error)[]) {
  const getAppVersion = vi.fn((..._: unknown[]) => {
    const answer = answers.shift() ?? {};
    return answer instanceof Error ? throwError(() => answer) : of(answer);
  });
  const statusPages = { open: vi.fn(), leave: vi.fn() };
  const language = { setTranslation: vi.fn(), updateTranslation: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: AppVersionService, useValue: { getAppVersion } },
      { provide: StatusPages, useValue: statusPages },
      { provide: LanguageService, useValue: language },
      { provide: Router, useValue: { navigated: true, url: '/home', currentNavigation: () => null } },
    ],
  });
  const storage = TestBed.inject(KeyValueStorage);
  return { service: TestBed.inject(AppInitService), getAppVersion, statusPages, language, storage };
}

beforeEach(async () => {
  const storage = TestBed.inject(KeyValueStorage);
  await Promise.all(
    (['app_version', 'translationUpdatedVersion'] as const).map((key) => storage.remove(key)),
  );
  TestBed.resetTestingModule();
});

const optional = { versionType: 'OPTIONAL', versionMessage: 'Nicer' };
const mandatory = { versionType: 'MANDATORY', versionMessage: 'Now' };

it.each<[AppVersionResponse, string | undefined, string | null]>([
  [{}, undefined, null],
  [mandatory, '/update-version/mandatory', 'MANDATORY'],
  [{ ...mandatory, isDravoReleaseGoingOn: 'Yes' }, '/maintenance', null],
  [{ versionType: 'OTHER' }, undefined, null],
])('after the response %j opens %s', async (answer, page, storeUpdate) => {
  const { service, statusPages } = setUp(answer);
  await service.appVersionChecker();
  expect(statusPages.open.mock.lastCall?.[0]).toBe(page);
  expect(local.get('typeOfVersioUpdate')).toBe(storeUpdate);
});

it('offers an optional update once in a run, when no popup is open, unless it was withdrawn meanwhile', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const { service, statusPages } = setUp(optional, {}, optional, optional);
  const popup = document.body.appendChild(document.createElement('ion-alert'));
  const check = async () => {
    await service.appVersionChecker();
    await vi.advanceTimersByTimeAsync(5000);
    return statusPages.open.mock.calls;
  };
  expect(await check()).toEqual([]);
  const withdrawn = check();
  popup.remove();
  expect(await withdrawn).toEqual([]);
  const offer = [['/update-version/optional', { versionMessage: 'Nicer', updateType: 'OPTIONAL' }]];
  expect(await check()).toEqual(offer);
  expect(await check()).toEqual(offer);
});

it('downloads new labels, and again when the first download has failed', async () => {
  const label = { versionType: 'OPTIONAL', versionMessage: 'LABEL', versionId: 95 };
  const { service, statusPages, language, storage, getAppVersion } = setUp(label, {}, {});
  await service.appVersionChecker();
  expect(language.updateTranslation).toHaveBeenCalledTimes(1);
  expect(statusPages.open).not.toHaveBeenCalled();

  await service.appVersionChecker();
  expect(getAppVersion.mock.lastCall?.[0]).toBe(95);
  expect(language.updateTranslation).toHaveBeenCalledTimes(2);

  await storage.set('translationUpdatedVersion', 95);
  await service.appVersionChecker();
  expect(language.updateTranslation).toHaveBeenCalledTimes(2);
});

it.each<[AppVersionResponse, string[]]>([
  [{}, ['/maintenance', '/update-version/mandatory', '/update-version/optional']],
  [optional, ['/maintenance', '/update-version/mandatory']],
  [mandatory, ['/maintenance', '/update-version/optional']],
  [{ isDravoReleaseGoingOn: 'Yes' }, ['/update-version/mandatory', '/update-version/optional']],
])(
  'the response %j ends what an earlier one asked for, also while a message waits',
  async (answer, ended) => {
    const { service, statusPages } = setUp(answer);
    local.set('deepLink', '/event/');
    await service.appVersionChecker();
    expect(statusPages.leave.mock.calls).toEqual([ended]);
  },
);

it('settles when the backend does not answer', async () => {
  const warning = vi.spyOn(console, 'warn').mockReturnValue();
  local.set('typeOfVersioUpdate', 'MANDATORY');
  await setUp(new ExpectedFailure('down')).service.appVersionChecker();
  expect(warning).toHaveBeenCalled();
  expect(local.get('typeOfVersioUpdate')).toBeNull();
});
