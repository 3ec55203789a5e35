/*
 * Fills the page area for a search without results by handing its component data to the
 * ModuleComponents directive, together with the registry from which the listed components are
 * created. It has no content of its own.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { ComponentsDeclerationService } from '@app/layout/registries/components-decleration.service';
import { ModuleComponents } from './module-components.directive';

/** What the subject search shows when it finds nothing. */
@Component({
  selector: 'app-explainer-module',
  imports: [ModuleComponents],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: block' },
  template: `<ng-container [appModuleComponents]="componentData()" [registry]="registry" />`,
})
export class ExplainerModuleComponent {
  readonly componentData = input.required<ComponentData>();

  /**
   * Fetched once, when the component is created.
   */
  protected readonly registry = inject(ComponentsDeclerationService).getSearchResultsComponents();
}
