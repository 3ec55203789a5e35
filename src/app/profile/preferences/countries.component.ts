import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { PreferenceCard } from './preference-card';
import { COUNTRIES } from './preference-kinds';

@Component({
  selector: 'app-countries',
  imports: [PreferenceCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<app-preference-card [kind]="kind" [componentData]="componentData()" />',
})
export class CountriesComponent {
  readonly componentData = input.required<ComponentData>();
  protected readonly kind = COUNTRIES;
}
