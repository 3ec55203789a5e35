/*
 * Shows the articles that a `PagedList` has loaded and decides by module type how further ones are
 * reached. For 'content-search-results' and 'discover' everything loaded is shown and the list's
 * own paging brings more; for other modules the loaded articles are cut to a count that `loadmore`
 * raises. Opening an article or a topic navigates, with a report to analytics for topics and for
 * articles on 'discover'.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { Router } from '@angular/router';
import type { ListPage, PagedList } from '@app/core/base/async/paged-list';
import { activityDate } from '@app/core/base/dates/date-texts';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { routeTo } from '@app/core/base/routing/paths';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { ListEnd } from '@app/ui/list-end';
import { IonButton } from '@ionic/angular/ion-button';
import type { GuidanceArticle } from '@wire/articles';
import { PlaceholderComponent } from '../ui/placeholder.component';
import { firebaseClick } from '../reports';
import { ArticleCardComponent } from './article-card.component';

export interface ArticlePage extends ListPage<GuidanceArticle> {
  /**
   * `reportOpened` reads this back from the last page, to tell which list an opened article came
   * from.
   */
  listId: string;
}

/**
 * Both the default starting count and the step that `loadmore` adds, so a short list without
 * `firstCount` grows 3, 6, 9.
 */
const SHORT_LIST_STEP = 3;
/** A list with no more articles than this offers no further ones. */
const FEW_ARTICLES = 4;

/** The cards of an article list, and the way to more of them that fits the page. */
@Component({
  selector: 'app-article-cards',
  imports: [ArticleCardComponent, IonButton, ListEnd, PlaceholderComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './article-cards.component.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--uvo-space-3);
      padding: 0 var(--uvo-gutter) var(--uvo-space-2);
    }
    app-placeholder {
      padding: 0;
    }
  `,
})
export class ArticleCardsComponent {
  readonly list = input.required<PagedList<GuidanceArticle, ArticlePage>>();
  readonly moduleType = input.required<string>();
  /** How many articles a short list starts with, where that is not the usual three. */
  readonly firstCount = input<number>();

  private readonly analytics = inject(AnalyticsService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly router = inject(Router);

  /**
   * A linked signal, so that `loadmore` can raise the count and a changed `firstCount` starts it
   * over.
   */
  private readonly morearticles = linkedSignal(() => this.firstCount() ?? SHORT_LIST_STEP);
  protected readonly isShort = computed(
    () => !['content-search-results', 'discover'].includes(this.moduleType()),
  );
  protected readonly shown = computed(() =>
    this.isShort() ? this.list().items().slice(0, this.morearticles()) : this.list().items(),
  );
  /**
   * Names the way to further articles, or null for none. A short list of 7 gives 'show more' at
   * counts 3 and 6 and null at 9. On 'discover' another page is reason enough, while a search
   * result must also have more than four articles loaded before it scrolls on.
   */
  protected readonly more = computed(() => {
    const { length } = this.list().items();
    if (this.isShort()) return length > FEW_ARTICLES && length > this.morearticles() ? 'show more' : null;
    if (!this.list().hasMore()) return null;
    if (this.moduleType() === 'discover') return 'see more';
    return length > FEW_ARTICLES ? 'scroll' : null;
  });

  protected loadmore(): void {
    this.morearticles.update((count) => count + SHORT_LIST_STEP);
  }

  protected navigateToArticleDetailPage(article: GuidanceArticle): void {
    if (this.moduleType() === 'discover') this.reportOpened(article);
    void this.router.navigate(routeTo.article(article.articleId), { queryParams: { topic: article.topic } });
  }

  /**
   * A topic that turns out to be an array at run time is turned into JSON, so that the route is
   * built from one string.
   */
  protected gotoTopicResult(topic: string): void {
    this.analytics.track({ firebase: firebaseClick(`article_tile_${topic}`, 'article_tile_clicks') });
    void this.router.navigate(routeTo.articlesOfTopic(Array.isArray(topic) ? JSON.stringify(topic) : topic));
  }

  /**
   * The caller doesn't wait for this report, so a slow or failing one can't hold up the
   * navigation; a failure ends in `reportFailure`.
   */
  private reportOpened({ articleId, title, recommendedPosition }: GuidanceArticle): void {
    // Taken out of the ids because `nbaTracking` gets it under the name `studentUuid`; the other
    // ids are spread in under their own names.
    const { student_uuid: studentUuid, ...ids } = this.getUDIDService.snakeIds();
    this.analytics
      .nbaTracking({
        studentUuid,
        ...ids,
        activityType: 'ARTICLE',
        activityName: 'open',
        activityDate: activityDate(new Date()),
        listId: this.list().lastPage()?.listId ?? '',
        recommendedPosition,
        articleId,
      })
      .subscribe({ error: (error: unknown) => reportFailure('Reporting an opened article', error) });
    this.analytics.uxCamEventLogging(UxCamEvents.articles_list, { article: 'clicked', article_title: title });
  }
}
