import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { local } from '@app/core/base/storage/text-store';
import type { OipQualificationRecord } from '@wire/qualifications';
import { StoredPreferences } from '../preferences/stored-preferences';
import { TestCard, type TestKind } from './test-card';

const QUALIFICATION_FIRST =
  'You will be able to edit your English language test details once you update your academic qualifications in the section above.';

@Component({
  selector: 'app-english-language-test',
  imports: [TestCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template:
    '<app-test-card [kind]="kind" [componentData]="componentData()" [lockedReason]="lockedReason()" />',
})
export class EnglishLanguageTestComponent {
  readonly componentData = input.required<ComponentData>();

  protected readonly kind: TestKind = {
    block: 'oipEnglishLanguageProficiencyTestResults',
    typeField: 'englishTestType',
    formType: 'ENGLISH_LANGUAGE_TEST',
    pauseKey: 'englishtestPausedQuestions',
    icon: 'documentTextOutline',
    idPrefix: 'profile-englishTest',
    overallIdPrefix: 'profile-englsihTest',
  };
  protected readonly lockedReason = signal('');

  constructor() {
    const record = local.readJson<OipQualificationRecord>('formInpayjson');
    const lacksQualification = !record || record.oipAcademicQualifications?.qualificationType === '';
    void inject(StoredPreferences)
      .studyLevel()
      .then((level) => {
        if (level === 'Undergraduate' && lacksQualification) this.lockedReason.set(QUALIFICATION_FIRST);
      });
  }
}
