import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { KeyValueStorage } from '../storage/key-value-storage';
import { Labels } from './labels';
import { LanguageService } from './language.service';

const FILE = {
  commonPage: { exitApp: 'Press again to exit', wentWrong: 'Sorry' },
  oipInboxDetails: { pending: { greeting: 'Hello' } },
};
const OVERRIDES = { commonPage: { exitApp: 'Tap again' }, oipInboxDetails: { pending: 'no label' } };

async function setUp(): Promise<{ labels: Labels; language: LanguageService; storage: KeyValueStorage }> {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const labels = TestBed.inject(Labels);
  const loading = labels.load('en');
  TestBed.inject(HttpTestingController).expectOne('assets/i18n/en.json').flush(FILE);
  await loading;
  return { labels, language: TestBed.inject(LanguageService), storage: TestBed.inject(KeyValueStorage) };
}

it('shows a string that is not a key unchanged', async () => {
  const { labels } = await setUp();
  expect(labels.text('Invalid file format selected')).toBe('Invalid file format selected');
  expect(labels.text('commonPage.constructor')).toBe('commonPage.constructor');
});

it.each([
  [90, 90, 'Tap again'],
  [80, 80, 'Press again to exit'],
  [90, 85, 'Press again to exit'],
])(
  'with label version %i and overrides of version %i says "%s"',
  async (version, overridesVersion, expected) => {
    const { language, storage } = await setUp();
    await storage.set('app_version', version);
    await storage.set('translationUpdatedVersion', overridesVersion);
    await storage.set('updatedTranslations', OVERRIDES as never);
    await language.setTranslation();
    const keys = ['commonPage.exitApp', 'commonPage.wentWrong', 'oipInboxDetails.pending.greeting'];
    expect(Object.values(await firstValueFrom(language.getLableForkey(keys)))).toEqual([
      expected,
      'Sorry',
      'Hello',
    ]);
  },
);

it('keeps the current overrides when the backend sends unreadable ones', async () => {
  const { labels, language } = await setUp();
  labels.overrides = { commonPage: { exitApp: 'Tap again' } };
  labels.overridesInForce = true;
  const warning = vi.spyOn(console, 'warn').mockReturnValue();
  const updating = language.updateTranslation();
  const requests = TestBed.inject(HttpTestingController);
  await vi.waitFor(() =>
    requests.expectOne((request) => request.url.includes('/property')).flush({ labels: '{' }),
  );
  await updating;
  expect(warning).toHaveBeenCalled();
  expect(labels.text('commonPage.exitApp')).toBe('Tap again');
});

it('goes on in English when the labels of a language are missing', async () => {
  const { labels, language } = await setUp();
  vi.spyOn(console, 'warn').mockReturnValue();
  const choosing = language.setLanguage('ac');
  TestBed.inject(HttpTestingController).expectOne('assets/i18n/ac.json').error(new ProgressEvent('error'));
  await choosing;
  expect([language.selected, labels.text('commonPage.wentWrong')]).toEqual(['ac', 'Sorry']);
});
