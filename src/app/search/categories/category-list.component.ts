/*
 * Loads subject categories from the component content service and shows them as tiles, unless the
 * host already passed some in. LatestResult holds the outcome and is shared with the tiles, whose
 * retry button runs the same load again. A picked tile is tracked, remembered as a recent search
 * and then opened in the omni results.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { LatestResult } from '@app/core/base/async/latest-result';
import { noOmniFilters } from '@app/core/base/event-bus/event-values';
import { routeTo } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { orEmpty } from '@app/core/base/validation/blank';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import type { SubjectCategory } from '@wire/search';
import { RecentSearches, recentSearch } from '../omni/recent-searches';
import { categoryReport } from './category-report';
import { SubjectTiles } from './subject-tiles.component';

/** The subject grid of layout-driven pages. A tile opens the omni search. */
@Component({
  selector: 'app-category-list',
  imports: [SubjectTiles],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<app-subject-tiles [subjects]="subjects" (picked)="searchSubject($event)" />`,
})
export class CategoryListComponent implements OnInit {
  /** Of a list, the first entry counts. */
  readonly componentData = input.required<ComponentData | ComponentData[]>();
  /** A host that has the subjects saves the request. */
  readonly searchCategories = input<SubjectCategory[]>([]);

  private readonly microService = inject(MicroService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly recentSearches = inject(RecentSearches);
  private readonly router = inject(Router);

  protected readonly subjects = new LatestResult('the subject categories', async () => {
    // Wrapping and flattening treats a single module and a list alike; an empty list leaves
    // `module` undefined.
    const [module] = [this.componentData()].flat();
    const descriptor = module?.moduleData[0];
    // Without a descriptor there is nothing to request, so the host's list is returned even when
    // it is empty, and the tiles then show placeholders.
    if (!descriptor || this.searchCategories().length) return this.searchCategories();
    // Only the first descriptor is requested. `page_name` has to come after the spread to override
    // the value from there.
    const request = { ...componentRequest({ ...module, moduleData: [descriptor] }), page_name: undefined };
    const name = descriptor['component-name'];
    // An answer without a result counts as an empty list, not as a failure.
    return (await this.microService.getComponentContent(request, 'subject-categories', name))?.result ?? [];
  });

  /**
   * Reading a required input while the class is being constructed throws, so loading starts here.
   */
  ngOnInit(): void {
    void this.subjects.load();
  }

  protected searchSubject(subject: SubjectCategory): void {
    const { subjectCode, subjectName } = subject;
    this.analytics.track(categoryReport(subject, orEmpty(local.get('studyLevel'))));
    this.recentSearches.post(recentSearch('courses', subjectCode, subjectName));
    // Sent before the navigation starts, so filters of an earlier search are already replaced when
    // the results open.
    this.uiUtil.omniSearchFiltersData.next(noOmniFilters());
    // With `replaceUrl` the results take this page's place in the history, so Back skips the grid.
    void this.router.navigate(routeTo.omniResults(subjectCode, subjectName, 'courses'), { replaceUrl: true });
  }
}
