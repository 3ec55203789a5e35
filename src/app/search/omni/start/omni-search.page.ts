/*
 * Runs the start page of the search. Each time the page is entered it empties the box and loads
 * the earlier searches, popular searches and articles in one request, from which the computed
 * signals derive the rows and tiles. Picks and typed searches all end in a router navigation.
 * Where a handler also reports or stores the search, it does so before it navigates.
 */
import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { SearchService } from '@app/core/api/search/search.service';
import { LatestResult } from '@app/core/base/async/latest-result';
import { Timer } from '@app/core/base/async/timer';
import { answerOf } from '@app/core/base/http/answer-of';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths, routeTo } from '@app/core/base/routing/paths';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { allDestinations } from '@app/core/student/preferences/study-preferences';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { ArticleTile } from '@app/ui/article-tile';
import { SectionHeading } from '@app/ui/section-heading';
import { Slider } from '@app/ui/slider';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import type { SearchHomeArticle } from '@wire/search';
import { SearchBoxState } from '../../box/search-box-state';
import { SearchBox } from '../../box/search-box.component';
import type { Suggestion } from '../../box/suggestions';
import { articleTileOf } from '../article-tile-of';
import { destinationOf, freeTextResults } from '../destinations';
import {
  RecentSearches,
  recentPopular,
  recentSearch,
  recentSuggestion,
  recentViewAll,
} from '../recent-searches';
import { searchKeyReport, suggestionReport, topicReport, viewAllReport } from '../reports';
import { ALL_RESULTS, type ResultType } from '../result-kinds';
import { lastSearches, popularSearches } from './earlier-searches';
import { SearchRows } from './search-rows.component';

/**
 * Names the article component in the request and is also the key under which its articles come
 * back, so both uses must stay the same.
 */
const ARTICLES = 'destination-based-article-component';
/** The page can take the focus only once it is visible. */
const FOCUS_DELAY_MS = 150;

/** Where a search starts: earlier searches and articles, and suggestions while the student types. */
@Component({
  selector: 'app-omni-search',
  imports: [
    ArticleTile,
    IonContent,
    IonHeader,
    LoadFailedComponent,
    SearchBox,
    SearchRows,
    SectionHeading,
    Slider,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './omni-search.page.html',
})
export class OmniSearchPage {
  private readonly searchService = inject(SearchService);
  private readonly recentSearches = inject(RecentSearches);
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);

  /**
   * Not a required query, so it can be undefined, and the focus call has to allow for that.
   */
  private readonly searchBox = viewChild(SearchBox);
  private readonly focusTimer = new Timer();
  /** A failure keeps what the last visit showed. */
  protected readonly home = new LatestResult('earlier searches', async () => {
    // The stored preferences are awaited first, since the request is only built once its
    // destinations are known.
    const request = this.searchService.latestOmnisearch({
      destination: allDestinations(await this.storage.get('UserPreferences')),
      topic: [],
      ...this.getUDIDService.snakeIds(),
      component_name: { 'app-module-article': [{ 'component-name': ARTICLES }] },
    });
    // An answer without recentlySearched becomes an empty object. That counts as a loaded value
    // and simply yields no rows and no articles.
    return (await answerOf(request))?.recentlySearched ?? {};
  });

  protected readonly box = new SearchBoxState({ search: 'omni', showsSpinner: true });
  /**
   * The empty object stands in while nothing has been loaded yet, so the rows start out as an
   * empty list.
   */
  protected readonly lastSearched = computed(() => lastSearches(this.home.value() ?? {}));
  protected readonly popularSearch = computed(() => popularSearches(this.home.value() ?? {}));
  protected readonly articleData = computed(() => this.home.value()?.[ARTICLES]?.data ?? []);
  protected readonly tiles = computed(() => this.articleData().map(articleTileOf));

  constructor() {
    this.analytics.screenView(AnalyticsConstants.screen.search);
  }

  /**
   * Ionic calls this on each entry, also when it shows a kept page again, so a search made in the
   * meantime can appear in the list.
   */
  ionViewWillEnter(): void {
    this.box.show('');
    this.uiUtil.setVisibleTabActive('omni-search');
    void this.home.load();
    // The flag is stored as text, so it is compared with 'true'; as a plain condition the string
    // 'false' would count as true.
    if (local.get('focusIndic') === 'true')
      this.focusTimer.start(() => this.searchBox()?.focus(), FOCUS_DELAY_MS);
  }

  ionViewWillLeave(): void {
    // Leaving within the 150 ms would otherwise put the focus into the box of a page that is no
    // longer shown.
    this.focusTimer.cancel();
    this.box.close();
  }

  /**
   * Once the box has lost the focus, a later visit does not take it again until the flag is set
   * back to 'true'.
   */
  protected onSearchBlur(): void {
    local.set('focusIndic', 'false');
  }

  protected keyboardSearch(): void {
    this.analytics.track(searchKeyReport('start', this.box.searchText()));
    // A typed search has no kind yet, so it asks for all result types.
    void this.router.navigate(...freeTextResults(this.box.text(), ALL_RESULTS));
  }

  protected openSuggestion(suggestion: Suggestion): void {
    // Without an id there is no page to open, so nothing is reported or stored either.
    if (!suggestion.id) return;
    // Reads the typed text, so it has to come before the box is changed to the title of the
    // suggestion.
    this.analytics.track(suggestionReport('start', suggestion, this.box.searchText(), suggestion.title));
    this.recentSearches.post(recentSuggestion('start', suggestion));
    this.box.show(suggestion.title);
    void this.router.navigate(...destinationOf(suggestion));
  }

  protected viewAllData(type: ResultType): void {
    // Read once, so that the stored recent search and the results page use the same text.
    const text = this.box.searchableText();
    this.analytics.track(viewAllReport(type, this.box.searchText()));
    this.recentSearches.post(recentViewAll('start', type, text));
    void this.router.navigate(...freeTextResults(text, type));
  }

  /**
   * Repeats one of the student's last searches. A guidance article with an id is treated like a
   * picked suggestion, with its report and recent entry. Other rows with an id go straight to
   * their destination. A row without an id was typed, so it is stored and searched as text: {
   * kind: 'courses', id: '', title: 'Law' } opens the free-text results for 'Law' with the type
   * 'courses'.
   */
  protected repeatSearch(last: Suggestion): void {
    const { kind, id, title } = last;
    if (id && kind === 'guidance') return this.openSuggestion(last);
    if (!id) this.recentSearches.post(recentSearch(kind, '', title));
    void this.router.navigate(...(id ? destinationOf(last) : freeTextResults(title, kind)));
  }

  /**
   * popularSearches gives its rows no id, so the title is searched as text, limited to the kind of
   * the row.
   */
  protected navigateToSearchResults({ kind, title }: Suggestion): void {
    this.recentSearches.post(recentPopular(kind, title));
    void this.router.navigate(...freeTextResults(title, kind));
  }

  protected goToArticle({ articleId, topic }: SearchHomeArticle): void {
    // The topic travels as a query parameter, beside the article id in the route.
    void this.router.navigate(routeTo.article(articleId), { queryParams: { topic } });
  }

  protected gotoTopicResult(topic: string): void {
    this.analytics.track(topicReport(topic));
    void this.router.navigate(routeTo.articlesOfTopic(topic));
  }

  protected gotoHomePage(): void {
    void this.router.navigateByUrl(paths.discover);
  }
}
