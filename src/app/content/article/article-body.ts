import { inject, signal } from '@angular/core';
import { type ComponentData, componentEntry } from '@app/core/api/component-data/component-data';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { ArticleDetailContent } from '@wire/articles';
import type { MicroComponentRequest } from '@wire/component-data';
import { WidgetContext } from '../widget-context';

/** Time for the header to show the title that the view event reports. */
const VIEW_REPORT_DELAY_MS = 500;
const MAX_TITLE_WAITS = 10;

/** Loads an article for either of its two widgets, and reports the view. Create it in an injection context. */
export class ArticleBody {
  private readonly context = new WidgetContext();
  private readonly analytics = inject(AnalyticsService);

  readonly content = signal<ArticleDetailContent | undefined>(undefined);
  readonly topics = signal<string[]>([]);
  readonly isLoading = signal(true);

  /** Takes from the response only the components that `names` lists. */
  async load(
    { moduleName, code }: ComponentData,
    request: MicroComponentRequest,
    names: unknown[],
  ): Promise<void> {
    try {
      const answer = await this.context.ask(request);
      if (names.includes('detail-component'))
        this.content.set(componentEntry(answer, moduleName, 'detail-component'));
      const topics = componentEntry(answer, moduleName, 'topic-component')?.topics;
      if (!topics || !names.includes('topic-component')) return;
      this.topics.set(topics);
      setTimeout(() => this.reportView(code, topics), VIEW_REPORT_DELAY_MS);
    } catch (error) {
      reportFailure('Loading the article', error);
    } finally {
      this.isLoading.set(false);
    }
  }

  private reportView(articleID: string, articleTopic: string[], waits = MAX_TITLE_WAITS): void {
    // Earlier article pages have a title with this id too.
    const page = this.context.element.closest('.ion-page');
    if (!page || !this.context.isOnPageInView) return;
    const articleTitle = page.querySelector('#title')?.textContent;
    // The title has a request of its own, which may be the slower one.
    if (!articleTitle && page.querySelector('app-title-placeholder') && waits > 0) {
      setTimeout(() => this.reportView(articleID, articleTopic, waits - 1), VIEW_REPORT_DELAY_MS);
      return;
    }
    void this.analytics.eventLogInMP(
      { articleID, articleTitle, articleTopic },
      AnalyticsConstants.screen.article,
      ClickStreamEventTypes.Article_Viewed,
    );
  }
}
