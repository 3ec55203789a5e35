import { inject, Injector } from '@angular/core';
import { wait } from '@app/core/base/async/wait';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { isSignedIn } from '@app/core/student/identity/signed-in';

/** How long a reader waits for preferences that failed to load before. Without them pages show less, but they show. */
const PREFERENCES_TIMEOUT_MS = 4000;

/**
 * Makes up for failed requests of an earlier sign-in or sign-up: sends onboarding answers that the backend lacks, and
 * has whoever reads the study preferences load them first. The code is fetched only when there is such a failure.
 */
export function catchUpOnPreferences(): void {
  const storage = inject(KeyValueStorage);
  const injector = inject(Injector);

  storage.beforeEachRead('UserPreferences', async () => {
    if (!(await storage.get('preferencesUnread'))) return;
    const { PreferenceLoader } = await import('@app/core/api/account/preference-loader');
    await Promise.race([injector.get(PreferenceLoader).loadUnread(), wait(PREFERENCES_TIMEOUT_MS)]);
  });

  void storage.get('unsentOnboarding').then(async (answers) => {
    if (!answers || !isSignedIn()) return;
    const { OnboardingAnswers } = await import('@app/core/api/onboarding/onboarding-answers');
    await injector.get(OnboardingAnswers).send();
  });
}
