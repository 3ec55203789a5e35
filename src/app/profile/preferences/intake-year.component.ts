import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { PreferenceCard } from './preference-card';
import { INTAKE_YEAR } from './preference-kinds';

@Component({
  selector: 'app-intake-year',
  imports: [PreferenceCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<app-preference-card whileLoading="empty" [kind]="kind" [componentData]="componentData()" />',
})
export class IntakeYearComponent {
  readonly componentData = input.required<ComponentData>();
  protected readonly kind = INTAKE_YEAR;
}
