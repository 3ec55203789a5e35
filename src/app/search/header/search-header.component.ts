/*
 * Renders the top of a results page by passing its component data and a registry to the
 * ModuleComponents directive, which creates the listed parts. Unlike the module for empty results,
 * it takes the registry from MicroComponentsService.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { MicroComponentsService } from '@app/layout/registries/micro-components.service';
import { ModuleComponents } from './module-components.directive';

/** The header module of the subject search and the article search. */
@Component({
  selector: 'app-search-header',
  imports: [ModuleComponents],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<ng-container [appModuleComponents]="componentData()" [registry]="registry" />`,
  styleUrl: './header.css',
})
export class SearchHeaderComponent {
  readonly componentData = input.required<ComponentData>();

  protected readonly registry = inject(MicroComponentsService).getSearchResultsComponents();
}
