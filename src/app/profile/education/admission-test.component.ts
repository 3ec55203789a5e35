import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { studyLevelCode } from '@app/core/student/preferences/study-preferences';
import { TestCard, type TestKind } from './test-card';

@Component({
  selector: 'app-admission-test',
  imports: [TestCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (applies()) {
      <app-test-card [kind]="kind" [componentData]="componentData()" />
    }
  `,
})
export class AdmissionTestComponent {
  readonly componentData = input.required<ComponentData>();

  protected readonly applies = signal(false);
  protected readonly kind: TestKind = {
    block: 'oipAdmissionTestDetails',
    typeField: 'admissionTestType',
    formType: 'ADMISSION_TEST',
    pauseKey: 'admissionPausedQuestions',
    icon: 'ribbonOutline',
    idPrefix: 'profile-admissionTest',
  };

  constructor() {
    // Not local storage's `studyLevel`, which follows the course that was viewed last.
    void inject(KeyValueStorage)
      .get('UserPreferences')
      .then((preferences) => this.applies.set(studyLevelCode(preferences) !== 'UG'));
  }
}
