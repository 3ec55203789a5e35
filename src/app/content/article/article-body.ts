import { computed, inject } from '@angular/core';
import { type ComponentData, componentEntry } from '@app/core/api/component-data/component-data';
import { LatestResult } from '@app/core/base/async/latest-result';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { MicroComponentRequest } from '@wire/component-data';
import { WidgetContext } from '../widget-context';

/** Time for the header to show the title that the view event reports. */
const VIEW_REPORT_DELAY_MS = 500;
const MAX_TITLE_WAITS = 10;

interface ArticleSource {
  data: ComponentData;
  request: MicroComponentRequest;
  /** The components to take from the response. */
  names: unknown[];
}

/** Loads an article for either of its two widgets, and reports the view. Create it in an injection context. */
export class ArticleBody {
  private readonly context = new WidgetContext();
  private readonly analytics = inject(AnalyticsService);

  readonly result = new LatestResult('the article', async () => {
    const { data, request, names } = this.source();
    const answer = await this.context.ask(request);
    const entryOf = <Name extends 'detail-component' | 'topic-component'>(name: Name) =>
      names.includes(name) ? componentEntry(answer, data.moduleName, name) : undefined;
    return { content: entryOf('detail-component'), topics: entryOf('topic-component')?.topics };
  });
  readonly content = computed(() => this.result.value()?.content);
  readonly topics = computed(() => this.result.value()?.topics ?? []);

  constructor(private readonly source: () => ArticleSource) {}

  async load(): Promise<void> {
    const topics = (await this.result.load())?.topics;
    if (!topics) return;
    await this.context.inView();
    setTimeout(() => this.reportView(this.source().data.code, topics), VIEW_REPORT_DELAY_MS);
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
