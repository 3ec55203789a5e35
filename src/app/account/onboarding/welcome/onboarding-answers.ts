import { inject, Injectable } from '@angular/core';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { OipService } from '@app/core/api/offers/oip.service';
import { OnBoardingService } from '@app/core/api/onboarding/on-boarding.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import type { Observable } from 'rxjs';
import { countryRecord } from './country-record';

/** Saves the answers given before sign-up to the new student record. */
@Injectable({ providedIn: 'root' })
export class OnboardingAnswers {
  private readonly signUpService = inject(SignUpService);
  private readonly onBoardingService = inject(OnBoardingService);
  private readonly oipService = inject(OipService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly analytics = inject(AnalyticsService);
  private readonly storage = inject(KeyValueStorage);

  /** Runs silently: the student sees neither success nor failure. */
  async send(): Promise<void> {
    const ids = this.getUDIDService.snakeIds();
    if (isBlankOrNull(ids.student_uuid)) return;
    const known = await answerOrNull(this.signUpService.getUserPreferences(ids));
    if (known && !known.user_preferences) return;
    const serverLevel = known?.user_preferences?.preferredStudyLevel?.[0]?.study_level_name ?? '';
    await Promise.all([this.sendPreferences(), this.saveCountry(serverLevel)]);
  }

  private async sendPreferences(): Promise<void> {
    // Lists that are empty because they could not be read would replace the student's own.
    if (await this.storage.get('preferencesUnread')) return;
    const onboarding = (await this.storage.get('UserPreferences')) ?? undefined;
    await answerOrNull(
      this.onBoardingService.getOnBoardingSearchResults({
        onboarding,
        ...this.getUDIDService.snakeIds(),
        onlyUserPreferrenceUpdate: 'True',
      }),
    );
  }

  private async saveCountry(serverLevel: string): Promise<void> {
    const identity = await this.analytics.getUDID();
    const country = await this.storage.get('issuedCountry');
    const { issuedCountry_id, issuedCountry_name } = country?.issuedCountry[0] ?? {};
    const preferences = await this.storage.get('UserPreferences');
    const localLevel = preferences?.preferredStudyLevel?.[0]?.study_level_name;
    if (!country || isBlankOrNull(issuedCountry_id) || isBlankOrNull(issuedCountry_name) || !localLevel)
      return;
    const stored = await answerOrNull(this.oipService.getOipJson());
    const record = countryRecord({ localLevel, serverLevel, stored });
    if (record) await answerOrNull(this.signUpService.sendStudyCountry(identity, country, record));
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
