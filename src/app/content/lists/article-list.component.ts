/*
 * Loads guidance articles page by page and, on a course page, the answer videos for a second tab.
 * The articles run through one `PagedList`, whose callback turns a backend answer into items, a
 * flag for further pages and a list id. In a search module the first page already lies in
 * `componentData` and loading starts at once; elsewhere it waits for `firstInSight`. Later pages
 * and the videos are asked for through the shared `WidgetContext`, with requests built by the
 * helpers in `article-requests`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  type OnInit,
} from '@angular/core';
import { type ComponentData, componentEntry } from '@app/core/api/component-data/component-data';
import { PagedList } from '@app/core/base/async/paged-list';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { SectionHeading } from '@app/ui/section-heading';
import { TabSlide, TabSlides } from '@app/ui/tabs/tab-slides';
import type { GuidanceArticle, GuidanceArticlePage } from '@wire/articles';
import type { GalleryMediaItem } from '@wire/media';
import { AskUvoGalleryComponent } from '../hub/videos/ask-uvo-gallery.component';
import { PlaceholderComponent } from '../ui/placeholder.component';
import { courseTap, firebaseClick } from '../reports';
import { preferenceAttributes } from '../request-attributes';
import { WidgetContext } from '../widget-context';
import { ArticleCardsComponent, type ArticlePage } from './article-cards.component';
import { answerVideosRequest, articleComponentOf, articlesRequest } from './article-requests';

/** Guidance articles. On a course page they are the first of two tabs, beside the answer videos. */
@Component({
  selector: 'app-article-list',
  imports: [
    ArticleCardsComponent,
    AskUvoGalleryComponent,
    LoadFailedComponent,
    PlaceholderComponent,
    SectionHeading,
    TabSlide,
    TabSlides,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { id: 'adviceAndGuidance' },
  templateUrl: './article-list.component.html',
  styles: `
    uvo-tab-slide {
      padding-top: var(--uvo-space-4);
    }
    p {
      padding: 0 var(--uvo-gutter) var(--uvo-space-4);
    }
  `,
})
export class ArticleListComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly context = new WidgetContext();
  private readonly analytics = inject(AnalyticsService);
  private readonly storage = inject(KeyValueStorage);

  protected readonly articles = new PagedList<GuidanceArticle, ArticlePage>('articles', (pageNo) =>
    this.getArticleData(pageNo),
  );
  protected readonly videos = this.context.loadOnSight('answer videos', () => this.getAnswerVideos());
  /**
   * Wraps the videos in the shape of a tab's entry, under `componentRespData.data`. An empty array
   * is truthy and gets wrapped too; whether there is anything to show is answered by
   * `hasVideoTab`.
   */
  protected readonly videoTab = computed(() => {
    const data = this.videos.value();
    return data && { ...this.componentData(), componentRespData: { data } };
  });
  /** After a failure the tab stays while "Try again" loads the videos. */
  protected readonly hasVideoTab = linkedSignal<boolean | undefined, boolean>({
    // Undefined stands for "not known yet" and differs from false: an empty array of videos gives
    // false, a missing one undefined.
    source: () => (this.videos.failed() ? true : this.videos.value()?.some(Boolean)),
    // While the source is undefined the previous answer stands, so the true of a failure lasts
    // through a retry until videos arrive. If they then turn out to be an empty array, the answer
    // becomes false.
    computation: (has, before) => has ?? before?.value ?? false,
  });
  protected readonly isSearch = computed(() => this.componentData().moduleType === 'content-search-results');
  /** Suggestions that replace an empty search result fill as much of the page as the result would have. */
  protected readonly firstCount = computed(() =>
    this.handedPage() ? Number(this.componentData().inPayLoad?.key_attributes.records_per_page) : undefined,
  );
  /**
   * Uses `||`, so an empty display name falls back to 'Guidance' as a missing one does.
   */
  protected readonly heading = computed(
    () => this.componentData().moduleData[0]?.['display-name'] || 'Guidance',
  );

  /**
   * Loading starts here and not in a field initializer because `isSearch` reads `componentData`, a
   * required input that throws when read before it is set.
   */
  ngOnInit(): void {
    if (this.isSearch()) void this.articles.loadMore();
    else void this.context.firstInSight().then(() => this.articles.loadMore());
  }

  /** For the one message that stands in for both lists. */
  protected retry(): void {
    void this.articles.loadMore();
    // Videos that did arrive are left alone, so a failure of the articles doesn't request them
    // again.
    if (this.videos.failed()) void this.videos.load();
  }

  protected reportTab(index: number): void {
    // Index 0 is the articles tab; any other index is reported as the videos tab.
    const isGuidance = index === 0;
    const { params, query } = this.context.route;
    this.analytics.track({
      firebase: firebaseClick(
        isGuidance ? 'course_detail_guidance_tab' : 'course_detail_ask_uvo_tab',
        'course detailed gallery',
      ),
      clickStream: courseTap(isGuidance ? 'Guidance' : 'Ask Uvo', 'ButtonClicked', {
        courseAvailabilityId: params.opportunityId,
        uvoInstitutionId: query.institutionId,
        uvoCourseName: query.courseName,
        institutionCountryName: query.countryName,
        uvoCourseId: params.courseId,
      }),
    });
  }

  /**
   * Page numbers start at 1. With 3 pages in total, page 2 reports that more follow and page 3
   * doesn't. An answer without a page becomes an empty one with no more to come, which ends the
   * paging instead of failing. The first page of a search is never requested here, even when the
   * handed one is missing.
   */
  private async getArticleData(pageNo: number): Promise<ArticlePage> {
    const page = this.isSearch() && pageNo === 1 ? this.handedPage() : await this.requestPage(pageNo);
    return {
      items: page?.data ?? [],
      hasMore: pageNo < (page?.totalNumberOfPages ?? 0),
      listId: page?.listId ?? '',
    };
  }

  /** The search page has fetched the first page together with its other modules. */
  private handedPage(): GuidanceArticlePage | undefined {
    const { moduleName, headerApiResp = {} } = this.componentData();
    // Rebuilds the envelope of a fetched answer, keyed by module name, so that `componentEntry`
    // can read the handed data in the same way. Without a header response the module's part is an
    // empty object.
    const result = { [moduleName]: { ...headerApiResp } };
    return componentEntry({ result }, moduleName, 'content-search-result-component');
  }

  private async requestPage(pageNo: number): Promise<GuidanceArticlePage | undefined> {
    // Read once before the waits, so that the request and the lookup in its answer use the same
    // module even if the input changes in between.
    const data = this.componentData();
    const { destination } = await preferenceAttributes(this.storage, data.moduleType);
    const answer = await this.context.ask(articlesRequest(data, this.context.route, pageNo, destination));
    return componentEntry(answer, data.moduleName, 'guidance-component', articleComponentOf(data));
  }

  /**
   * The second entry of `moduleData` names the videos' component. On other pages, or without that
   * name, this gives an empty array and sends no request, which in turn makes `hasVideoTab` false.
   */
  private async getAnswerVideos(): Promise<GalleryMediaItem[]> {
    const data = this.componentData();
    const name = data.moduleData[1]?.['component-name'];
    if (data.pageName !== 'course-detail' || !name) return [];
    const answer = await this.context.ask(answerVideosRequest(data, this.context.route));
    return (
      componentEntry(answer, data.moduleName, 'institution-ask-uvo-carousel-component', name)?.data ?? []
    );
  }
}
