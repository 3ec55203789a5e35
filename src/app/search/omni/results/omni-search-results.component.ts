/*
 * Runs the results page of the omni search. On init it fills the search box and starts the search,
 * and two effects then mount the widgets and the no-result categories whenever OmniResults changes
 * them. A keyboard search, a course suggestion and "view all" go through newSearch, which either
 * repeats the search in place or leaves it and navigates. Other suggestions navigate straight to
 * their own destination. The page provides its own OmniResults, so the search state lives and ends
 * with the page.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  type OnInit,
  untracked,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { pathOf } from '@app/core/base/routing/paths';
import { StepBack } from '@app/core/base/routing/step-back';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { ModuleHost } from '@app/layout/module-host';
import { MicroModulesService } from '@app/layout/registries/micro-modules.service';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { SearchBoxState } from '../../box/search-box-state';
import { SearchBox } from '../../box/search-box.component';
import type { Suggestion } from '../../box/suggestions';
import { ResultsBanner } from '../../header/results-banner.component';
import { ResultsSkeleton } from '../../header/results-skeleton.component';
import { type Destination, destinationOf, freeTextResults } from '../destinations';
import { RecentSearches, recentSuggestion, recentViewAll } from '../recent-searches';
import { searchKeyReport, suggestionReport, viewAllReport } from '../reports';
import { ALL_RESULTS, type ResultType } from '../result-kinds';
import { OmniResults } from './omni-results';

/** What the omni search found. The layout names the widgets; `OmniResults` does the searching. */
@Component({
  selector: 'app-omni-search-results',
  imports: [
    IonContent,
    IonHeader,
    LoadFailedComponent,
    ResultsBanner,
    ResultsSkeleton,
    SearchBox,
    TranslatePipe,
  ],
  providers: [OmniResults],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './omni-search-results.component.html',
  styleUrl: '../../header/results-page.css',
})
export class OmniSearchResultsComponent implements OnInit {
  private readonly uiUtil = inject(UiUtilService);
  private readonly microModules = inject(MicroModulesService);
  private readonly recentSearches = inject(RecentSearches);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  protected readonly stepBack = inject(StepBack);

  private readonly widgetArea = viewChild.required('widgets', { read: ViewContainerRef });
  private readonly categoryArea = viewChild.required('categories', { read: ViewContainerRef });
  /**
   * A required view query throws when it is read before the view exists. As computed signals the
   * hosts are built on the first read in the effects, and later runs reuse the same ModuleHost
   * instead of making a second one for the same container.
   */
  private readonly widgetHost = computed(() => new ModuleHost(this.widgetArea()));
  private readonly categoryHost = computed(() => new ModuleHost(this.categoryArea()));

  protected readonly results = inject(OmniResults);
  protected readonly box = new SearchBoxState({
    search: 'omni',
    saysNoMatch: true,
    keepsListOnFailure: true,
  });

  constructor() {
    this.analytics.screenView(AnalyticsConstants.screen.searchResult);
    effect(() => {
      // Both signals are read here so that the effect depends on them. The mounting below is
      // untracked, because signals read while widgets are being created would otherwise make the
      // effect mount them again.
      const [host, widgets] = [this.widgetHost(), this.results.widgets()];
      untracked(() => void host.mount(host.begin(), widgets, this.microModules.omniSearchModules()));
    });
    effect(() => {
      // The host and the flag are the only dependencies here too; showCategories runs untracked up
      // to its first await, and nothing after an await is tracked anyway.
      const [host, isShown] = [this.categoryHost(), this.results.showsCategories()];
      untracked(() => void this.showCategories(host, isShown));
    });
  }

  /**
   * Runs once for each page instance. Ionic can keep the page alive under a later one, so work
   * needed on every return belongs in ionViewWillEnter.
   */
  ngOnInit(): void {
    this.box.show(this.results.route.description);
    this.results.start();
  }

  ionViewWillEnter(): void {
    // Text that was typed but never searched is replaced on a return, so the box again names the
    // search whose results are shown.
    this.box.show(this.results.route.description);
    this.uiUtil.setVisibleTabActive('omni-search');
    // The filter bar waits for this signal before it stores its filters again.
    this.results.isInView.set(true);
  }

  ionViewWillLeave(): void {
    // newSearch has already called leave when it is the one that navigates, so leave may run twice
    // for one departure and has to allow that.
    this.results.leave();
  }

  protected keyboardSearch(): void {
    this.analytics.track(searchKeyReport('results', this.box.searchText()));
    // Adds a history entry, so going back returns to the present results. Course suggestions and
    // "view all" replace the entry instead.
    this.newSearch(freeTextResults(this.box.text(), ALL_RESULTS), { replaceUrl: false });
  }

  protected openSuggestion(suggestion: Suggestion): void {
    // Without an id there is no page to open, so nothing is reported or stored either.
    if (!suggestion.id) return;
    this.analytics.track(suggestionReport('results', suggestion, this.box.searchText(), this.box.text()));
    this.recentSearches.post(recentSuggestion('results', suggestion));
    // Courses go through newSearch because their destination can be the URL this page is already
    // on, where a plain navigation would do nothing.
    if (suggestion.kind === 'courses') this.newSearch(destinationOf(suggestion), { replaceUrl: true });
    else void this.router.navigate(...destinationOf(suggestion));
  }

  protected viewAllData(type: ResultType): void {
    // Read once, so that the stored recent search and the new results use the same text.
    const text = this.box.searchableText();
    this.analytics.track(viewAllReport(type, this.box.searchText()));
    this.recentSearches.post(recentViewAll('results', type, text));
    this.newSearch(freeTextResults(text, type), { replaceUrl: true });
  }

  /** The router ignores the URL that it is on already, so the page repeats that search itself. */
  private newSearch([commands]: Destination, extras: { replaceUrl: boolean }): void {
    // Only the route commands of the destination are used; the caller decides whether the history
    // entry is replaced.
    const url = this.router.createUrlTree(commands);
    if (url.toString() === pathOf(this.router.url)) {
      this.box.show(this.results.route.description);
      return this.results.start();
    }
    // The present search is left before the navigation begins, not when the next page appears.
    this.results.leave();
    void this.router.navigateByUrl(url, extras);
  }

  private async showCategories(host: ModuleHost, isShown: boolean): Promise<void> {
    // The build begins before the check and before the await. Builds are therefore numbered in the
    // order of the calls, not of the answers, and a change to hidden also begins a new one, with
    // nothing mounted after it.
    const build = host.begin();
    if (!isShown) return;
    const modules = await this.uiUtil.getModuleData('app-page-no-results', '', 'omni-search');
    // A missing layout mounts an empty list rather than failing.
    await host.mount(build, modules ?? [], this.microModules.loadCriteriaModule());
  }
}
