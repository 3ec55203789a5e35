import { inject, Injectable } from '@angular/core';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { OnboardingAnswers } from '@app/core/api/onboarding/onboarding-answers';
import { TaskQueue } from '@app/core/base/async/task-queue';
import { answerOf } from '@app/core/base/http/answer-of';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { listsOf } from '@app/core/student/preferences/study-preferences';
import type { UserPreferences } from '@wire/preferences';

/** The profile's access to the stored `UserPreferences`. */
@Injectable({ providedIn: 'root' })
export class StoredPreferences {
  private readonly storage = inject(KeyValueStorage);
  private readonly signUpService = inject(SignUpService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly onboardingAnswers = inject(OnboardingAnswers);

  /** Every change reads the whole record and writes it back, so two at once would lose one of them. */
  readonly changes = new TaskQueue();

  async studyLevel(): Promise<string> {
    return listsOf(await this.storage.get('UserPreferences')).preferredStudyLevel[0]?.study_level_name ?? '';
  }

  /** Call it before asking the backend for a list: its lists are out of date until it has the onboarding answers. */
  sendOnboarding(): Promise<void> {
    return this.onboardingAnswers.send();
  }

  /** Puts a list from the backend into the record, if there is a record. */
  keepList(list: Partial<UserPreferences>): Promise<void> {
    return this.changes.run(async () => {
      // The record holds the onboarding answers, and the next save would replace them by the backend's older lists.
      if (await this.onboardingAnswers.unsent()) return;
      const stored = await this.storage.get('UserPreferences');
      if (!isBlankOrNull(stored)) await this.storage.set('UserPreferences', { ...listsOf(stored), ...list });
    });
  }

  /** A save states all four lists: it must never send empty ones only because they are not known here. */
  async readForSave(): Promise<UserPreferences> {
    // Answers that are still on their way would arrive after the save and replace it.
    await this.sendOnboarding();
    const stored = await this.storage.get('UserPreferences');
    if (!isBlankOrNull(stored) && !(await this.storage.get('preferencesUnread'))) return listsOf(stored);
    const answer = await answerOf(this.signUpService.getUserPreferences(this.getUDIDService.snakeIds()));
    return listsOf(answer.user_preferences);
  }

  async keepSaved(preferences: UserPreferences): Promise<void> {
    await this.storage.set('UserPreferences', preferences);
    await this.storage.remove('preferencesUnread');
    await this.onboardingAnswers.drop();
  }
}
