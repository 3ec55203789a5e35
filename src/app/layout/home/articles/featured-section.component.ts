import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { PageByPage } from '@app/core/api/component-data/page-by-page';
import { activityDate } from '@app/core/base/dates/date-texts';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { UtilityService } from '@app/core/utility.service';
import { ArticleTile } from '@app/ui/article-tile';
import { MoreCard } from '@app/ui/more-card';
import { SectionHeading } from '@app/ui/section-heading';
import { Slider } from '@app/ui/slider';
import type { GuidanceArticle, GuidanceArticlePage } from '@wire/articles';

const { category, action, screen } = AnalyticsConstants;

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

  private readonly pages = new PageByPage((pageNo) => this.getArticleData(pageNo));
  private listId = '';
  /** Placeholders until the first page has come in. */
  protected readonly articles = signal<(GuidanceArticle | undefined)[]>(PLACEHOLDERS);
  protected readonly tiles = computed(() =>
    this.articles().map(
      (article) =>
        article && { title: article.title, picture: article.bannerImage ?? '', topics: article.topic },
    ),
  );
  protected readonly showRefresh = signal(false);
  protected readonly loading = signal(false);

  ngOnInit(): void {
    void this.getMoreArticles();
  }

  /** After a failure everything stays as it is, the placeholders too. */
  protected async getMoreArticles(): Promise<void> {
    this.loading.set(true);
    try {
      const page = await this.pages.next();
      if (!page) return;
      this.listId = page.listId;
      this.articles.update((shown) => [...(shown === PLACEHOLDERS ? [] : shown), ...page.data]);
      this.showRefresh.set(page.hasMore);
    } catch (error) {
      console.warn('No articles', error);
    } finally {
      this.loading.set(false);
    }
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
        listId: this.listId,
        recommendedPosition,
        activityDate: activityDate(new Date()),
      });
      activity.subscribe({ error: () => undefined });
      const article = { article: 'clicked', article_title: title };
      this.analytics.uxCamEventLogging(UxCamEvents.articles_list, article);
    }
    void this.router.navigate(['/home/article-detail', articleId], { queryParams: { topic } });
  }

  protected tagClickOnArticleCard(topic: string): void {
    this.utilityService.firebaseCommonMethod(
      `article_tile_${topic}`,
      category.article_tile_clicks,
      '',
      action.on_click,
      screen.article,
    );
    void this.router.navigate(['/home/article-search-result', topic]);
  }

  private async getArticleData(pageNo: number): Promise<GuidanceArticlePage & { hasMore: boolean }> {
    const request = await this.utilityService.payload(this.componentData(), String(pageNo), '5');
    const page = await this.microService.getComponentContent<GuidanceArticlePage>(
      request,
      'nba-guidance-component',
    );
    if (!page) throw new Error('The answer has no articles');
    return { ...page, hasMore: pageNo < page.totalNumberOfPages };
  }
}
