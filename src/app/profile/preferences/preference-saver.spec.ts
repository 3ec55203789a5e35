import { TestBed } from '@angular/core/testing';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { OnboardingAnswers } from '@app/core/api/onboarding/onboarding-answers';
import { Labels } from '@app/core/base/labels/labels';
import { Toasts } from '@app/core/base/overlay/toasts';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { noPreferences } from '@app/core/student/preferences/study-preferences';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { of, throwError } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { type ProfileChange, ProfileRequests } from '../requests/profile-requests';
import { COUNTRIES, INTAKE_YEAR, STUDY_LEVEL } from './preference-kinds';
import { PreferenceSaver } from './preference-saver';
import { StoredPreferences } from './stored-preferences';

const canada = { country_name: 'Canada', country_id: 'CA' };
const year = { intake_year: '2027', intake_year_id: '2' };
const law = { subject_name: 'Law', subject_id: 'S5' };
const undergraduate = { study_level_name: 'Undergraduate', study_level_id: '1' };
const withLaw = { ...noPreferences(), subject: [law] };

function setUp(stored: Record<string, unknown> = { UserPreferences: withLaw }) {
  const store = new Map(Object.entries(stored));
  const save = vi.fn<(change: ProfileChange) => Promise<string>>(async () => 'Saved');
  const getUserPreferences = vi.fn(() => of({ message: 'success', user_preferences: withLaw }));
  const show = vi.fn();
  const onboardingAnswers = { send: vi.fn(), drop: vi.fn(), unsent: vi.fn(async () => noPreferences()) };
  const storage = {
    get: async (key: string) => store.get(key) ?? null,
    set: async (key: string, value: unknown) => void store.set(key, value),
    remove: async (key: string) => void store.delete(key),
  };
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  local.set('student_uuid', 'ana');
  TestBed.configureTestingModule({
    providers: [
      { provide: KeyValueStorage, useValue: storage },
      { provide: ProfileRequests, useValue: { save } },
      { provide: SignUpService, useValue: { getUserPreferences } },
      { provide: OnboardingAnswers, useValue: onboardingAnswers },
      { provide: Toasts, useValue: { show } },
      { provide: Labels, useValue: { text: (key: string) => key } },
      { provide: AnalyticsService, useValue: { track: vi.fn(), refreshFlags: vi.fn() } },
    ],
  });
  return { saver: TestBed.inject(PreferenceSaver), store, save, show, getUserPreferences, onboardingAnswers };
}

it('keeps both changes when a second save starts before the first is answered', async () => {
  const { saver, save, onboardingAnswers } = setUp();
  await Promise.all([saver.save(COUNTRIES, [canada]), saver.save(INTAKE_YEAR, [year])]);
  expect(onboardingAnswers.drop).toHaveBeenCalled();
  expect(save.mock.lastCall?.[0].studyPlanDetail).toEqual({
    preferredStudyCountrySet: [canada],
    preferredStudySubjectSet: [law],
    preferredStudyLevel: [],
    studyPlanDate: [year],
  });
});

it('saves onboarding answers along that the backend lacks, although it sends empty lists', async () => {
  const { saver, save } = setUp();
  await TestBed.inject(StoredPreferences).keepList({ subject: [] });
  await saver.save(COUNTRIES, [canada]);
  expect(save.mock.lastCall?.[0].studyPlanDetail?.preferredStudySubjectSet).toEqual([law]);
});

it.each([[{ UserPreferences: noPreferences(), preferencesUnread: true }], [{}]])(
  'reads the preferences from the backend first when the store holds %j',
  async (stored) => {
    const { saver, save, store, getUserPreferences } = setUp(stored);
    getUserPreferences.mockReturnValueOnce(throwError(() => new ExpectedFailure('offline')));
    await saver.save(COUNTRIES, [canada]);
    expect(save).not.toHaveBeenCalled();

    await saver.save(COUNTRIES, [canada]);
    expect(save.mock.lastCall?.[0].studyPlanDetail?.preferredStudySubjectSet).toEqual([law]);
    expect(store.has('preferencesUnread')).toBe(false);
  },
);

it('sends a seeded record with a new study level, and stores the empty template', async () => {
  const { saver, save } = setUp({ UserPreferences: withLaw, countryCode: 'NG', siteId: 'Nigeria' });
  await saver.save(STUDY_LEVEL, [undergraduate]);
  expect(save.mock.lastCall?.[0].qualificationDetails?.oipAcademicQualifications).toMatchObject({
    id: 'ana',
    studyCountry: 'NG-Nigeria',
    qualificationType: 'International Baccalaureate (IB)',
  });
  expect(local.readJson('formInpayjson')).toMatchObject({
    oipAcademicQualifications: { qualificationType: '' },
  });
  expect(local.get('studyLevel')).toBe('Undergraduate');
});

it('tells an editor that opens meanwhile what is being saved', async () => {
  const { saver } = setUp();
  const first = saver.save(COUNTRIES, [canada]);
  const second = saver.save(COUNTRIES, []);
  await first;
  expect(saver.listBeingSaved(COUNTRIES)).toEqual([]);
  await second;
  expect(saver.listBeingSaved(COUNTRIES)).toBeUndefined();
});

it('leaves the answers and the preferences as they were when a new study level is refused', async () => {
  const { saver, save, store, show } = setUp();
  local.set('formInpayjson', '{"eventSource":"answers"}');
  save.mockRejectedValueOnce(new ExpectedFailure('refused'));
  await saver.save(STUDY_LEVEL, [undergraduate]);
  expect(local.get('formInpayjson')).toBe('{"eventSource":"answers"}');
  expect(store.get('UserPreferences')).toEqual(withLaw);
  expect(show.mock.calls).toEqual([['commonPage.wentWrong']]);
});
