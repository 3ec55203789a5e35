import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { PreferenceCard } from './preference-card';
import { SUBJECTS } from './preference-kinds';

@Component({
  selector: 'app-subject-areas',
  imports: [PreferenceCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<app-preference-card [kind]="kind" [componentData]="componentData()" />',
})
export class SubjectAreasComponent {
  readonly componentData = input.required<ComponentData>();
  protected readonly kind = SUBJECTS;
}
