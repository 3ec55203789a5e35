/*
 * Builds the header of the results page from the micro components registered for the omni search.
 * The component data goes through a computed signal into the directive that places them, so a new
 * response updates the header.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { MicroComponentsService } from '@app/layout/registries/micro-components.service';
import { ModuleComponents } from '../../header/module-components.directive';

@Component({
  selector: 'app-omni-search-header',
  imports: [ModuleComponents],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<ng-container [appModuleComponents]="module()" [registry]="registry" />`,
  styleUrl: '../../header/header.css',
})
export class OmniSearchHeaderComponent {
  readonly componentData = input.required<ComponentData>();

  protected readonly registry = inject(MicroComponentsService).omniSearchComponents();
  /**
   * The header components get all the component data, plus the response a second time under the
   * name headerApiResp.
   */
  protected readonly module = computed(() => ({
    ...this.componentData(),
    headerApiResp: this.componentData().responseData,
  }));

  constructor() {
    // Runs once for each instance, so new component data does not report another screen view.
    inject(AnalyticsService).screenView(AnalyticsConstants.screen.searchResult);
  }
}
