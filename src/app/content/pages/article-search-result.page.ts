import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router, type Routes } from '@angular/router';
import { componentEntry } from '@app/core/api/component-data/component-data';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { isBack } from '@app/core/base/page-visits/coming-back';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { StepBack } from '@app/core/base/routing/step-back';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { UiUtilService } from '@app/core/ui-util.service';
import { ModuleHost } from '@app/layout/module-host';
import { MicroModulesService } from '@app/layout/registries/micro-modules.service';
import { PopupHeader } from '@app/ui/popup-header';
import { IonContent } from '@ionic/angular/ion-content';
import { PlaceholderComponent } from '../ui/placeholder.component';
import { WidgetContext } from '../widget-context';
import { type ArticleFilters, articleSearchRequest, withUpdate } from './article-search-request';

const KEPT_FILTERS = 'articleFilters';

/** The articles of a topic. Unlike the other detail pages it asks for all of its modules itself. */
@Component({
  selector: 'app-article-search-result',
  imports: [IonContent, LoadFailedComponent, PlaceholderComponent, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header title="Guidance" icon="arrow-back" closeLabel="Back" (closed)="back()" />
    <ion-content>
      <div class="uvo-widgets">
        <ng-container #widgets />
        @if (showSkeletonLoader()) {
          <app-placeholder [rows]="4" [pictures]="true" />
        } @else if (hasFailed()) {
          <app-load-failed (retried)="load()" />
        }
      </div>
    </ion-content>
  `,
  styles: `
    .uvo-widgets {
      gap: var(--uvo-space-2);
    }
  `,
})
export class ArticleSearchResultPage {
  private readonly context = new WidgetContext();
  private readonly uiUtil = inject(UiUtilService);
  private readonly microModules = inject(MicroModulesService);
  private readonly stepBack = inject(StepBack);

  private readonly container = viewChild.required('widgets', { read: ViewContainerRef });
  private readonly host = computed(() => new ModuleHost(this.container()));
  private readonly loads = new NewestOnly();
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private filters = this.keptFilters() ?? this.topicOnly();
  private hasEntered = false;
  protected readonly showSkeletonLoader = signal(true);
  protected readonly hasFailed = signal(false);

  constructor() {
    this.resetFilterBar();
    this.uiUtil.articleFilterPopUpUpdateData.pipe(takeUntilDestroyed()).subscribe((update) => {
      const filters = withUpdate(this.filters, update);
      if (!filters || !this.context.isOnPageInView) return;
      this.filters = filters;
      this.keepFilters();
      void this.load();
    });
  }

  ionViewWillEnter(): void {
    // After Back, the articles and how far the student has scrolled are still there.
    if (this.hasEntered && isBack(this.router)) return;
    // Going back to a course keeps this page, which the course can open again.
    if (this.hasEntered) this.filters = this.topicOnly();
    this.hasEntered = true;
    this.resetFilterBar();
    void this.load();
  }

  protected back(): void {
    this.resetFilterBar();
    this.stepBack.go();
  }

  /** In the history entry: another article search, opened from an article, takes this page out of the tab's stack. */
  private keepFilters(): void {
    const state = { ...(this.location.getState() as object), [KEPT_FILTERS]: this.filters };
    this.location.replaceState(this.location.path(), '', state);
  }

  private keptFilters(): ArticleFilters | undefined {
    return this.router.currentNavigation()?.extras.state?.[KEPT_FILTERS] as ArticleFilters | undefined;
  }

  private topicOnly(): ArticleFilters {
    return { topics: [this.context.route.params.topicName ?? ''], countries: [] };
  }

  /** The subject would hand its last choice to the next article search. */
  private resetFilterBar(): void {
    this.uiUtil.articleFilterPopUpUpdateObj.next({ noData: true });
  }

  protected async load(): Promise<void> {
    const isNewest = this.loads.start();
    const build = this.host().begin();
    this.showSkeletonLoader.set(true);
    this.hasFailed.set(false);
    try {
      await this.search(build);
    } catch (error) {
      reportFailure('Searching articles', error);
      if (isNewest()) this.hasFailed.set(true);
    }
    if (isNewest()) this.showSkeletonLoader.set(false);
  }

  private async search(build: number): Promise<void> {
    const { filters } = this;
    const layout = (name: string, moduleType: string) =>
      this.uiUtil.getModuleData(`app-page-${name}`, filters.topics.join(','), moduleType);
    const modules = await layout('content-search-results', 'content-search-results');
    if (!modules?.length) return;
    const inPayLoad = articleSearchRequest(modules, filters);
    const answer = await this.context.ask(inPayLoad);
    const found = componentEntry(answer, 'app-module-article', 'content-search-result-component');
    const shown = isBlankOrNull(found)
      ? await layout('no-content-search-results', 'content-no-results')
      : modules;
    const entries = (shown ?? []).map((entry) => ({
      ...entry,
      inPayLoad,
      headerApiResp: answer?.result?.[entry.moduleName],
    }));
    await this.host().mount(build, entries, this.microModules.getArticleSearchModules());
  }
}

export const ArticleSearchResultPageModule: Routes = [{ path: '', component: ArticleSearchResultPage }];
