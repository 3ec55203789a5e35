import { inject, Injectable } from '@angular/core';
import { OipService } from '@app/core/api/offers/oip.service';
import { degreeTemplate, undergraduateTemplate } from '@app/core/student/qualifications/templates';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { QualificationCountry } from '@app/core/student/preferences/qualification-country';
import { UtilityService } from '@app/core/utility.service';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';

/** Prepares the offer questionnaires' initial data: the student's answers so far, and the country they studied in. */
@Injectable({ providedIn: 'root' })
export class QualificationStart {
  private readonly oipService = inject(OipService);
  private readonly utilityService = inject(UtilityService);
  private readonly storage = inject(KeyValueStorage);
  private readonly country = inject(QualificationCountry);

  async prepare(): Promise<void> {
    await this.noteStudyLevel();
    try {
      const answers = await answerOf(this.oipService.getOipJson());
      if (isBlankOrNull(answers)) this.startAnew();
      else this.utilityService.setStudyCountry(answers);
    } catch (error) {
      reportFailure('Loading the qualifications', error);
      this.startAnew();
      await this.assumeHomeCountry();
    }
  }

  private async noteStudyLevel(): Promise<void> {
    if (!isBlankOrNull(local.get('studyLevel'))) return;
    const level = (await this.storage.get('UserPreferences'))?.preferredStudyLevel?.[0];
    if (level) local.set('studyLevel', level.study_level_name);
  }

  /** A template never overwrites stored answers. */
  private startAnew(): void {
    if (!isBlankOrNull(local.get('formInpayjson'))) return;
    const level = local.get('studyLevel') ?? '';
    if (level.includes('Under')) local.set('formInpayjson', JSON.stringify(undergraduateTemplate()));
    else if (level.includes('Post')) local.set('formInpayjson', JSON.stringify(degreeTemplate()));
  }

  private async assumeHomeCountry(): Promise<void> {
    const { countryCode, countryName } = await this.utilityService.getGeoLocation();
    if (countryCode && countryName)
      await this.country.assume({ issuedCountry_id: countryCode, issuedCountry_name: countryName });
  }
}
