import { inject, Injectable } from '@angular/core';
import type { UserPreferences } from '@wire/preferences';
import type { Observable } from 'rxjs';
import { oneAtATime } from '../../base/async/one-at-a-time';
import { reportFailure } from '../../base/diagnostics/report-failure';
import { answerOf } from '../../base/http/answer-of';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import type { KeyValues } from '../../base/storage/keys';
import { local } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { RecordRequests } from '../../student/qualifications/record-requests';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { SignUpService } from '../account/sign-up.service';
import { OipService } from '../offers/oip.service';
import { countryRecord } from './country-record';
import { OnBoardingService } from './on-boarding.service';

type Unsent = KeyValues['unsentOnboarding'];

/** Saves the answers given before sign-up to the new student record. Silently: the student sees no outcome. */
@Injectable({ providedIn: 'root' })
export class OnboardingAnswers {
  private readonly signUpService = inject(SignUpService);
  private readonly onBoardingService = inject(OnBoardingService);
  private readonly oipService = inject(OipService);
  private readonly recordRequests = inject(RecordRequests);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly analytics = inject(AnalyticsService);
  private readonly storage = inject(KeyValueStorage);

  /**
   * Puts the answers aside for the student who has just signed up or in: the next sign-in replaces the stored
   * preferences by the backend's.
   */
  async keep(): Promise<void> {
    // Empty lists that stand for unread ones would replace the student's own.
    if (await this.storage.get('preferencesUnread')) return;
    const student = local.get('student_uuid');
    const preferences = await this.storage.get('UserPreferences');
    if (isBlankOrNull(student) || !preferences) return;
    const country = (await this.storage.get('issuedCountry')) ?? undefined;
    await this.storage.set('unsentOnboarding', { student, preferences, country, wasSent: false });
  }

  /** The preferences that this student has given and the backend lacks. */
  async unsent(): Promise<UserPreferences | null> {
    return (await this.read())?.preferences ?? null;
  }

  /** After the student has saved a newer preference. */
  async drop(): Promise<void> {
    if (await this.read()) await this.storage.remove('unsentOnboarding');
  }

  /** Sends what was put aside, and drops it once the backend has it all. */
  readonly send = oneAtATime(async () => {
    const answers = await this.read();
    if (!answers) return;
    await this.storage.set('unsentOnboarding', { ...answers, wasSent: true });
    const known = await answerOrNull(this.signUpService.getUserPreferences(this.getUDIDService.snakeIds()));
    if (known && !known.user_preferences) return;
    const serverLevel = known?.user_preferences?.preferredStudyLevel?.[0]?.study_level_name ?? '';
    const saved = await Promise.all([
      this.sendPreferences(answers.preferences),
      this.saveCountry(answers, serverLevel),
    ]);
    if (saved.every(Boolean)) await this.drop();
  });

  private async read(): Promise<Unsent | null> {
    const answers = await this.storage.get('unsentOnboarding');
    return answers?.student === local.get('student_uuid') ? answers : null;
  }

  private async sendPreferences(onboarding: UserPreferences): Promise<boolean> {
    const request = this.onBoardingService.getOnBoardingSearchResults({
      onboarding,
      ...this.getUDIDService.snakeIds(),
      onlyUserPreferrenceUpdate: 'True',
    });
    return (await answerOrNull(request)) !== null;
  }

  /** Resolves with false when it has to be tried again. */
  private async saveCountry(
    { country, preferences, wasSent }: Unsent,
    serverLevel: string,
  ): Promise<boolean> {
    const { issuedCountry_id, issuedCountry_name } = country?.issuedCountry[0] ?? {};
    const localLevel = preferences.preferredStudyLevel[0]?.study_level_name;
    if (!country || isBlankOrNull(issuedCountry_id) || isBlankOrNull(issuedCountry_name) || !localLevel)
      return true;
    await this.recordRequests.settled();
    const stored = await answerOrNull(this.oipService.getOipJson());
    // Since the first time, the student may have answered qualification questions: these stay, with their country.
    if (wasSent && stored?.oipAcademicQualifications?.studyCountry) return true;
    const record = countryRecord({ localLevel, serverLevel: wasSent ? '' : serverLevel, stored });
    if (!record) return stored !== null;
    const request = this.signUpService.sendStudyCountry(await this.analytics.getUDID(), country, record);
    return (await answerOrNull(request)) !== null;
  }
}

/** null when the request failed. */
async function answerOrNull<Answer>(request: Observable<Answer>): Promise<Answer | null> {
  try {
    return await answerOf(request);
  } catch (error) {
    reportFailure('Saving the onboarding answers', error);
    return null;
  }
}
