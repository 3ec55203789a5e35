/*
 * Shows cards for related subject guides and fetches them page by page. The first page is
 * requested when the widget is first in sight, later ones by the button, and a retry goes through
 * the same loadMore call. PagedList holds the items and the loading state, while this class
 * supplies the function that fetches one page and decides whether another follows. A tapped card
 * opens that guide and reports the interaction.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import {
  type ComponentData,
  componentEntry,
  componentRequest,
} from '@app/core/api/component-data/component-data';
import { type ListPage, PagedList } from '@app/core/base/async/paged-list';
import { SafeHtmlPipe } from '@app/core/base/labels/safe-html.pipe';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { routeTo } from '@app/core/base/routing/paths';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { Picture } from '@app/ui/picture';
import { SectionHeading } from '@app/ui/section-heading';
import { IonButton } from '@ionic/angular/ion-button';
import type { LevelTwoSubject } from '@wire/subject-guides';
import { PlaceholderComponent } from '../ui/placeholder.component';
import { WidgetContext } from '../widget-context';
import { guideReport } from './reports';

/** The guides of related subjects, four at a time. */
@Component({
  selector: 'app-subject-l2-subjects',
  imports: [IonButton, Picture, PlaceholderComponent, SafeHtmlPipe, SectionHeading, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (subjects.items().length) {
      <uvo-section-heading title="You might also be interested in" />
      <div class="grid">
        @for (subject of subjects.items(); track $index) {
          <div class="uvo-card uvo-tile">
            <uvo-picture [src]="subject.l2BannerImage" [name]="subject.l2SubjectTitle" />
            <h3 class="uvo-tile-text">
              <button type="button" class="uvo-tile-open" (click)="goToSubjectDetail(subject)">
                <span [innerHTML]="subject.l2SubjectTitle | safeHtml"></span>
              </button>
            </h3>
          </div>
        }
      </div>
    }
    @if (subjects.loading() || !subjects.loaded()) {
      <app-placeholder
        [rows]="1"
        [pictures]="true"
        [failed]="subjects.failed()"
        (retried)="subjects.loadMore()"
      />
    } @else if (subjects.hasMore()) {
      <ion-button class="uvo-text" expand="block" (click)="subjects.loadMore()">
        {{ subjects.failed() ? 'Try again' : ('courseListPage.seeMore' | translate) }}
      </ion-button>
    }
  `,
  styles: `
    .grid {
      display: grid;
      /* Two columns; one with large text. */
      grid-template-columns: repeat(auto-fill, minmax(min(100%, max(8rem, 40%)), 1fr));
      gap: var(--uvo-space-3);
      padding: var(--uvo-space-2) var(--uvo-gutter) var(--uvo-space-3);
    }
    ion-button {
      margin-inline: var(--uvo-gutter);
    }
  `,
})
export class SubjectL2SubjectsComponent {
  readonly componentData = input.required<ComponentData>();

  private readonly context = new WidgetContext();
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  /**
   * The list asks for a page by number through this callback, which runs only after loadMore, when
   * the required input can be read.
   */
  protected readonly subjects: PagedList<LevelTwoSubject> = new PagedList('related subjects', (pageNo) =>
    this.getSubjectArticleData(pageNo),
  );

  constructor() {
    // Nothing is requested before the widget is seen; until then the template shows the
    // placeholder, because the list is not loaded yet.
    void this.context.firstInSight().then(() => this.subjects.loadMore());
  }

  protected goToSubjectDetail({
    l2SubjectArticleId: articleId,
    l2SubjectTitle: articleTitle,
  }: LevelTwoSubject): void {
    // The title travels in the query because the guide page reads subArticleName from there, for
    // its own requests and its reports.
    void this.router.navigate(routeTo.subjectGuide(articleId), {
      queryParams: { subArticleName: articleTitle },
    });
    this.analytics.track(guideReport({ actionType: 'Interaction', articleId, articleTitle }));
  }

  /**
   * Fetches one page of four. The article id and name in the request are those of the guide being
   * shown, not of a related subject.
   */
  private async getSubjectArticleData(pageNo: number): Promise<ListPage<LevelTwoSubject>> {
    const data = this.componentData();
    const request = componentRequest(data, {
      article_id: data.code,
      subject_article_name: this.context.route.query.subArticleName,
      page_no: String(pageNo),
      records_per_page: '4',
    });
    const page = componentEntry(await this.context.ask(request), data.moduleName, 'l2-subjects');
    // An answer without an entry for this module counts as an empty page and so ends the list.
    const items = page?.data ?? [];
    // The list does not yet contain this page, so its length is added. With a total of 6, the
    // first page gives 0 + 4 = 4 and more follow; the second gives 4 + 2 = 6 and the list ends.
    const shown = this.subjects.items().length + items.length;
    // An empty page ends the list even if the total promises more, or the button would stay for
    // good. A missing total counts as 0, so the list then ends after its first page.
    return { items, hasMore: items.length > 0 && shown < (page?.totalNumberOfRecords ?? 0) };
  }
}
