import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { MicroComponentsService } from '@app/layout/registries/micro-components.service';
import { ModuleComponents } from './module-components.directive';
import { isArticleSearch } from './results-header';

/** The header module of the subject search and the article search. */
@Component({
  selector: 'app-search-header',
  imports: [ModuleComponents],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.band]': 'isBand()' },
  template: `<ng-container [appModuleComponents]="componentData()" [registry]="registry" />`,
  styleUrl: './header.css',
})
export class SearchHeaderComponent {
  readonly componentData = input.required<ComponentData>();

  protected readonly registry = inject(MicroComponentsService).getSearchResultsComponents();
  protected readonly isBand = computed(() => isArticleSearch(this.componentData()));
}
