import { ChangeDetectionStrategy, Component, inject, input, linkedSignal, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { SearchService } from '@app/core/api/search/search.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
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
  template: `<app-subject-tiles [subjects]="subjects()" (picked)="searchSubject($event)" />`,
})
export class SearchCategoryListComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();
  /** A host that has the subjects saves the request. */
  readonly searchCategories = input<SubjectCategory[]>([]);

  private readonly searchService = inject(SearchService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  protected readonly subjects = linkedSignal(this.searchCategories);

  async ngOnInit(): Promise<void> {
    if (this.subjects().length) return;
    const { email, cognito_uuid, device_uuid } = this.getUDIDService.snakeIds();
    try {
      const answer = await answerOf(
        this.searchService.doCategoriesSearch(email, cognito_uuid, device_uuid, ''),
      );
      this.subjects.set(answer?.result ?? []);
    } catch (error) {
      reportFailure('Loading the subject categories', error);
    }
  }

  protected searchSubject(subject: SubjectCategory): void {
    this.analytics.track(categoryReport(subject));
    void this.router.navigate(routeTo.subjectResults(subject.subjectCode, subject.subjectName));
  }
}
