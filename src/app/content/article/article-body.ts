import { computed, inject } from '@angular/core';
import { type ComponentData, componentEntry } from '@app/core/api/component-data/component-data';
import { LatestResult } from '@app/core/base/async/latest-result';
import { wait } from '@app/core/base/async/wait';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { MicroComponentRequest } from '@wire/component-data';
import { WidgetContext } from '../widget-context';

/** The view event reports the title that the header shows. */
const TITLE_POLL_MS = 500;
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
    const articleTopic = (await this.result.load())?.topics;
    if (!articleTopic) return;
    // Earlier article pages have a title with this id too.
    const page = this.context.element.closest('.ion-page');
    // The title has a request of its own, which may be the slower one.
    let waits = 0;
    do await wait(TITLE_POLL_MS);
    while (page?.querySelector('app-title-placeholder') && ++waits < MAX_TITLE_WAITS);
    await this.context.inView();
    const articleTitle = page?.querySelector('#title')?.textContent;
    void this.analytics.eventLogInMP(
      { articleID: this.source().data.code, articleTitle, articleTopic },
      AnalyticsConstants.screen.article,
      ClickStreamEventTypes.Article_Viewed,
    );
  }
}
