/*
 * Gets the subject categories from the search service for the current student, unless the host
 * passed some in, and shows them as tiles. The same LatestResult goes to the tiles, which display
 * its state and can load it again. A picked tile is tracked and leads to the subject results.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { SearchService } from '@app/core/api/search/search.service';
import { LatestResult } from '@app/core/base/async/latest-result';
import { answerOf } from '@app/core/base/http/answer-of';
import { routeTo } from '@app/core/base/routing/paths';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import type { SubjectCategory } from '@wire/search';
import { categoryReport } from './category-report';
import { SubjectTiles } from './subject-tiles.component';

/** The subject grid inside the explainer module. A tile stays within the subject search. */
@Component({
  selector: 'app-search-category-list',
  imports: [SubjectTiles],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<app-subject-tiles [subjects]="subjects" (picked)="searchSubject($event)" />`,
})
export class SearchCategoryListComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();
  /** A host that has the subjects saves the request. */
  readonly searchCategories = input<SubjectCategory[]>([]);

  private readonly searchService = inject(SearchService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  /**
   * Runs on each load, a retry from the tiles included, so the host's list and the student's ids
   * are read afresh each time.
   */
  protected readonly subjects = new LatestResult('the subject categories', async () => {
    if (this.searchCategories().length) return this.searchCategories();
    const { email, cognito_uuid, device_uuid } = this.getUDIDService.snakeIds();
    const request = this.searchService.doCategoriesSearch(email, cognito_uuid, device_uuid, '');
    // A missing answer or result becomes an empty list, for which the tiles show placeholders.
    return (await answerOf(request))?.result ?? [];
  });

  ngOnInit(): void {
    // Inputs are set by now; they are not yet while the fields above are initialised.
    void this.subjects.load();
  }

  protected searchSubject(subject: SubjectCategory): void {
    this.analytics.track(categoryReport(subject));
    // Without `replaceUrl` this page stays in the history, so Back returns to the grid.
    void this.router.navigate(routeTo.subjectResults(subject.subjectCode, subject.subjectName));
  }
}
