import { inject, Injectable } from '@angular/core';
import { oneAtATime } from '../../base/async/one-at-a-time';
import { reportFailure } from '../../base/diagnostics/report-failure';
import { answerOf } from '../../base/http/answer-of';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { listsOf, noPreferences } from '../../student/preferences/study-preferences';
import { OnboardingAnswers } from '../onboarding/onboarding-answers';
import { SignUpService } from './sign-up.service';

/** Loads the study preferences into the store: at sign-in and, after a failure, for whoever reads them next. */
@Injectable({ providedIn: 'root' })
export class PreferenceLoader {
  private readonly signUpService = inject(SignUpService);
  private readonly onboardingAnswers = inject(OnboardingAnswers);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);

  /** After a failure the lists are empty and marked as unread. */
  async loadForNewSession(): Promise<void> {
    await this.storage.set('UserPreferences', noPreferences());
    await this.storage.set('preferencesUnread', true);
    await this.loadUnread();
  }

  readonly loadUnread = oneAtATime(async () => {
    try {
      // The backend's lists are out of date until it has the onboarding answers.
      await this.onboardingAnswers.send();
      const preferences = (await this.onboardingAnswers.unsent()) ?? (await this.request());
      // A save was faster.
      if (!(await this.storage.get('preferencesUnread'))) return;
      await this.storage.set('UserPreferences', preferences);
      await this.storage.remove('preferencesUnread');
    } catch (error) {
      reportFailure('Loading the study preferences', error);
    }
  });

  private async request() {
    const answer = await answerOf(this.signUpService.getUserPreferences(this.getUDIDService.snakeIds()));
    return listsOf(answer.message === 'success' ? answer.user_preferences : null);
  }
}
