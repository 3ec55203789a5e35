import { TestBed } from '@angular/core/testing';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { UserPreferences } from '@wire/preferences';
import { of, Subject, throwError } from 'rxjs';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { keepStudentId } from '../../student/identity/student-id';
import { noPreferences } from '../../student/preferences/study-preferences';
import { OnboardingAnswers } from '../onboarding/onboarding-answers';
import { PreferenceLoader } from './preference-loader';
import { SignUpService } from './sign-up.service';

const law = { ...noPreferences(), subject: [{ subject_id: '1', subject_name: 'Law' }] };
const arts = { ...noPreferences(), subject: [{ subject_id: '2', subject_name: 'Arts' }] };

async function setUp(unsent: UserPreferences | null = null) {
  vi.spyOn(console, 'warn').mockReturnValue();
  const getUserPreferences = vi.fn(() => of({ message: 'success', user_preferences: law }));
  const onboardingAnswers = { send: vi.fn(() => Promise.resolve()), unsent: () => Promise.resolve(unsent) };
  TestBed.configureTestingModule({
    providers: [
      { provide: SignUpService, useValue: { getUserPreferences } },
      { provide: OnboardingAnswers, useValue: onboardingAnswers },
    ],
  });
  keepStudentId('S1', 'amara@example.com');
  const storage = TestBed.inject(KeyValueStorage);
  const stored = () => Promise.all([storage.get('UserPreferences'), storage.get('preferencesUnread')]);
  return { loader: TestBed.inject(PreferenceLoader), storage, stored, getUserPreferences, onboardingAnswers };
}

it('leaves empty, marked lists after a failure, and all of them after the next try', async () => {
  const { loader, stored, getUserPreferences } = await setUp();
  getUserPreferences.mockReturnValueOnce(throwError(() => new ExpectedFailure('500')));
  await loader.loadForNewSession();
  expect(await stored()).toEqual([noPreferences(), true]);
  await loader.loadUnread();
  expect(await stored()).toEqual([law, null]);
});

it('prefers onboarding answers that the backend still lacks', async () => {
  const { loader, stored, onboardingAnswers } = await setUp(arts);
  await loader.loadForNewSession();
  expect(onboardingAnswers.send).toHaveBeenCalledOnce();
  expect(await stored()).toEqual([arts, null]);
});

it('drops a response that arrives after a save', async () => {
  const { loader, storage, stored, getUserPreferences } = await setUp();
  const response = new Subject<{ message: string; user_preferences: UserPreferences }>();
  getUserPreferences.mockReturnValueOnce(response as never);
  const loading = loader.loadForNewSession();
  await vi.waitFor(() => expect(response.observed).toBe(true));
  await storage.set('UserPreferences', arts);
  await storage.remove('preferencesUnread');
  response.next({ message: 'success', user_preferences: law });
  await loading;
  expect(await stored()).toEqual([arts, null]);
});
