import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { local } from '@app/core/base/storage/text-store';
import { TestCard, type TestKind } from './test-card';

@Component({
  selector: 'app-admission-test',
  imports: [TestCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (applies) {
      <app-test-card [kind]="kind" [componentData]="componentData()" />
    }
  `,
})
export class AdmissionTestComponent {
  readonly componentData = input.required<ComponentData>();

  protected readonly applies = local.get('studyLevel') !== 'Undergraduate';
  protected readonly kind: TestKind = {
    block: 'oipAdmissionTestDetails',
    typeField: 'admissionTestType',
    formType: 'ADMISSION_TEST',
    pauseKey: 'admissionPausedQuestions',
    icon: 'ribbonOutline',
    idPrefix: 'profile-admissionTest',
  };
}
