/*
 * Loads an institution list grouped by category, remembers which categories are expanded, and
 * opens an institution's page when one is chosen. The module type 'discover' changes three things:
 * the request then carries the destinations from the stored preferences, and both expanding a
 * category and choosing an institution are reported to analytics. Loading goes through the
 * `WidgetContext`, while the expanded state lives in a signal of its own.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import {
  type ComponentData,
  componentEntry,
  componentRequest,
} from '@app/core/api/component-data/component-data';
import { joined } from '@app/core/base/formats/joined';
import { routeTo } from '@app/core/base/routing/paths';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { allDestinations } from '@app/core/student/preferences/study-preferences';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { Icon } from '@app/ui/icon';
import { InstitutionLogo } from '@app/ui/institution-logo';
import { TabSlide, TabSlides } from '@app/ui/tabs/tab-slides';
import { IonButton } from '@ionic/angular/ion-button';
import type { InstitutionCategory, ListedInstitution } from '@wire/detail-lists';
import { chevronForward } from 'ionicons/icons';
import { PlaceholderComponent } from '../ui/placeholder.component';
import { institutionClick } from '../reports';
import { WidgetContext } from '../widget-context';

/** Institutions, one tab for each category. */
@Component({
  selector: 'app-institution-list',
  imports: [Icon, InstitutionLogo, IonButton, PlaceholderComponent, TabSlide, TabSlides],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './institution-list.component.html',
  styles: `
    .uvo-rows {
      margin: var(--uvo-space-4) var(--uvo-gutter) var(--uvo-space-2);
    }
    .uvo-rows > * {
      padding-block: var(--uvo-space-3);
    }
    uvo-institution-logo {
      flex: none;
      width: 48px;
      height: 48px;
    }
    .name {
      font-weight: 600;
    }
    ion-button {
      margin-inline: var(--uvo-gutter);
    }
  `,
})
export class InstitutionListComponent {
  readonly componentData = input.required<ComponentData>();

  private readonly context = new WidgetContext();
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly storage = inject(KeyValueStorage);

  protected readonly collapsedRows = 3;
  protected readonly categories = this.context.loadOnSight('institutions', () => this.getInstitutionData());
  /**
   * Holds the category objects themselves and compares them by identity, so categories that come
   * as new objects from another load count as collapsed.
   */
  protected readonly expanded = signal<InstitutionCategory[]>([]);
  protected readonly icons = { chevronForward };

  constructor() {
    // Reported as soon as the component is created, whether or not the institutions load
    // afterwards.
    this.analytics.screenView(AnalyticsConstants.screen.insitution);
  }

  protected placeOf({ cityName, countryCode }: ListedInstitution): string {
    return joined([cityName, countryCode]);
  }

  /**
   * `wasExpanded` is the state before the tap: true takes the category out, false adds it. Both
   * ways build a new array, because a signal doesn't notify its readers when the same array is
   * changed in place. Collapsing is never reported.
   */
  protected toggleContent(category: InstitutionCategory, wasExpanded: boolean): void {
    this.expanded.update((all) => (wasExpanded ? all.filter((one) => one !== category) : [...all, category]));
    if (!wasExpanded && this.isOnOldHome())
      this.analytics.uxCamEventLogging(UxCamEvents.recommended_institutions_list, { see_more: 'clicked' });
  }

  /**
   * An institution without an id has no page to go to, so choosing it navigates nowhere; on
   * 'discover' the click is reported all the same.
   */
  protected navigateToInstitutionPage({ uvoInstitutionId, institutionName }: ListedInstitution): void {
    if (this.isOnOldHome()) this.analytics.track(institutionClick(institutionName));
    if (uvoInstitutionId)
      void this.router.navigate(routeTo.institution(uvoInstitutionId), { queryParams: { institutionName } });
  }

  private isOnOldHome(): boolean {
    return this.componentData().moduleType === 'discover';
  }

  /** This request names no page, so the backend looks the id up both as a course and as an institution. */
  private async getInstitutionData(): Promise<InstitutionCategory[]> {
    const data = this.componentData();
    // The stored preferences are read for 'discover' alone; other modules send an empty list of
    // destinations.
    const destination = this.isOnOldHome() ? allDestinations(await this.storage.get('UserPreferences')) : [];
    // The request names just the module's first component, and `slice` keeps this valid for a
    // module that has none.
    const request = componentRequest(
      { ...data, moduleData: data.moduleData.slice(0, 1) },
      { course_id: data.code, institution_id: data.code, destination },
    );
    const answer = await this.context.ask({ ...request, page_name: undefined });
    // Gives one lookup result for each component of the module, in their order, and a result need
    // not be an array.
    const entries = data.moduleData.map((descriptor) =>
      componentEntry(answer, data.moduleName, 'institutions-component', descriptor['component-name']),
    );
    // The last lookup that gave an array wins: of undefined, a list and undefined, the list is
    // taken. When none gave an array the result is empty, so callers needn't handle undefined.
    return entries.findLast(Array.isArray) ?? [];
  }
}
