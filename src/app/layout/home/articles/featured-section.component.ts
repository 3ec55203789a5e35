import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { type ListPage, PagedList } from '@app/core/base/async/paged-list';
import { activityDate } from '@app/core/base/dates/date-texts';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { UtilityService } from '@app/core/utility.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { routeTo } from '@app/core/base/routing/paths';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { ArticleTile } from '@app/ui/article-tile';
import { MoreCard } from '@app/ui/more-card';
import { SectionHeading } from '@app/ui/section-heading';
import { Slider } from '@app/ui/slider';
import type { GuidanceArticle } from '@wire/articles';

const { category, action, screen } = AnalyticsConstants;

type ArticlePage = ListPage<GuidanceArticle> & { listId: string };

const PLACEHOLDERS: undefined[] = Array(5).fill(undefined);

/** Articles that the backend recommends, five at a time. */
@Component({
  selector: 'app-featured-section',
  imports: [ArticleTile, MoreCard, SectionHeading, Slider],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './featured-section.component.html',
})
export class FeaturedSectionComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly microService = inject(MicroService);
  private readonly utilityService = inject(UtilityService);
  private readonly analytics = inject(AnalyticsService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly router = inject(Router);

  protected readonly list = new PagedList<GuidanceArticle, ArticlePage>('articles', (pageNo) =>
    this.getArticleData(pageNo),
  );
  /** Placeholders until the first page has arrived, also after a failure. */
  protected readonly articles = computed(() => (this.list.loaded() ? this.list.items() : PLACEHOLDERS));
  protected readonly tiles = computed(() =>
    this.articles().map(
      (article) =>
        article && { title: article.title, picture: article.bannerImage ?? '', topics: article.topic },
    ),
  );
  protected readonly articleIds = computed(() =>
    this.list
      .items()
      .map(({ articleId }) => articleId)
      .join(),
  );

  ngOnInit(): void {
    void this.list.loadMore();
  }

  protected navigateToArticleDetailPage({
    articleId,
    title,
    topic,
    recommendedPosition,
  }: GuidanceArticle): void {
    if (this.componentData().moduleType === 'homepage') {
      const { student_uuid: studentUuid, ...ids } = this.getUDIDService.snakeIds();
      const activity = this.analytics.nbaTracking({
        studentUuid,
        ...ids,
        activityType: 'ARTICLE',
        activityName: 'open',
        articleId,
        listId: this.list.lastPage()?.listId ?? '',
        recommendedPosition,
        activityDate: activityDate(new Date()),
      });
      activity.subscribe({ error: (error: unknown) => reportFailure('Recording the tap', error) });
      const article = { article: 'clicked', article_title: title };
      this.analytics.uxCamEventLogging(UxCamEvents.articles_list, article);
    }
    void this.router.navigate(routeTo.article(articleId), { queryParams: { topic } });
  }

  protected tagClickOnArticleCard(topic: string): void {
    this.utilityService.firebaseCommonMethod(
      `article_tile_${topic}`,
      category.article_tile_clicks,
      '',
      action.on_click,
      screen.article,
    );
    void this.router.navigate(routeTo.articlesOfTopic(topic));
  }

  private async getArticleData(pageNo: number): Promise<ArticlePage> {
    const request = await this.utilityService.payload(this.componentData(), String(pageNo), '5');
    const page = await this.microService.getComponentContent(request, 'nba-guidance-component');
    if (!page?.data) throw new ExpectedFailure('The response has no articles');
    return { items: page.data, hasMore: pageNo < page.totalNumberOfPages, listId: page.listId };
  }
}
