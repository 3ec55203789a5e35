/*
 * Shows the sort and filter chips above search results and sends each choice out through the
 * subjects of UiUtilService. An article search gets topic and country chips, any other search a
 * sort menu and the course filter. The options are requested once when the bar is created, and the
 * same result object goes to whichever popup is opened. Sort and course filters are also kept in
 * local storage, so that a change to one can be sent together with the latest stored state of the
 * other.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { Popups } from '@app/core/base/overlay/popups';
import { local } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { isArticleSearch } from '../header/results-header';
import { CountryPopupComponent } from './country-popup.component';
import { FilterChip } from './filter-chip.component';
import { amenitiesIn, type SearchFilterRecord } from './filter-choices';
import { FilterPopupComponent } from './filter-popup.component';
import { SearchResultsService } from './search-results.service';
import { DEFAULT_SORT, sortChoices } from './sort-options';
import { currentSort } from './stored-filters';
import { TopicPopupComponent } from './topic-popup.component';

/**
 * The filter bar of the subject search and the article search. It only reports choices; the page searches again.
 * The course filter modal has the same selector: both are created by code, never by tag.
 */
@Component({
  selector: 'app-filters',
  imports: [FilterChip],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group', 'aria-label': 'Sort and filter' },
  template: `
    @if (isForArticles()) {
      <app-filter-chip text="Topic" [inForce]="!!criteria()?.topic?.length" (tapped)="openTopicPopup()" />
      <app-filter-chip
        text="Country"
        [inForce]="!!criteria()?.country?.length"
        (tapped)="openCountryPopup()"
      />
    } @else {
      <app-filter-chip
        text="Sort"
        icon="swap-vertical"
        [choices]="sorts()"
        [value]="selectedSortValue()"
        [inForce]="isSorted()"
        (chosen)="shortFilter($event)"
      />
      <app-filter-chip [text]="filterLabel()" [inForce]="isFiltered()" (tapped)="openFilterSection()" />
    }
  `,
  styleUrl: './filter-bar.css',
})
export class SearchFilterComponent {
  readonly componentData = input.required<ComponentData>();

  private readonly uiUtil = inject(UiUtilService);
  private readonly popups = inject(Popups);
  private readonly router = inject(Router);
  /**
   * Passed on as the result object and not as its value, so a popup opened early still sees the
   * options arrive.
   */
  private readonly options = inject(SearchResultsService).loadFilterOptions();

  private readonly attributes = computed(() => this.componentData().inPayLoad?.key_attributes);
  protected readonly criteria = computed(() => this.attributes()?.search_criteria);
  protected readonly isForArticles = computed(() => isArticleSearch(this.componentData()));
  /**
   * Read from the URL or storage only once, at creation. Afterwards only shortFilter changes it.
   */
  protected readonly selectedSortValue = signal(currentSort(this.router));
  protected readonly isSorted = computed(() => this.selectedSortValue() !== DEFAULT_SORT);
  /**
   * The page without results gets no sort choices.
   */
  protected readonly sorts = computed(() =>
    this.componentData().pageName === 'no-results' ? [] : sortChoices('subject'),
  );
  protected readonly filterLabel = computed(
    () => this.componentData().filterResponseCta?.filter?.filterCta || 'Filter',
  );
  /**
   * True as soon as one filter has content; an empty text, an empty list and a missing filter all
   * count as unset. The sort isn't considered, as it has a chip of its own.
   */
  protected readonly isFiltered = computed(() => {
    const criteria = this.criteria();
    const filters = [criteria?.country, criteria?.qualification, ...Object.values(amenitiesIn(criteria))];
    return filters.some((filter) => filter?.length);
  });

  /**
   * Updates the chip, the stored sort and the URL before it reports, so that whoever reacts finds
   * them in step with the event, except that the navigation may still be running.
   */
  protected shortFilter(sortValue: string): void {
    this.selectedSortValue.set(sortValue);
    local.set('sortFilterData', sortValue);
    // Empty commands keep the current path, and merging keeps the other query parameters.
    // Replacing the URL means that trying several sorts adds no steps to the back button.
    void this.router.navigate([], {
      queryParams: { sortValue },
      queryParamsHandling: 'merge',
      replaceUrl: true,
    });
    // The stored filters go along, so sorting doesn't drop them. The new sort is spread last and
    // wins over one in the stored record; with nothing stored, only the sort is sent.
    this.uiUtil.filterPopUpUpdateObj.next({ ...local.readJson<SearchFilterRecord>('filterData'), sortValue });
  }

  protected readonly openFilterSection = oneAtATime(async () => {
    const filters = await this.popups.openModal(FilterPopupComponent, {
      label: 'Filter courses',
      cssClass: 'filterPopup',
      inputs: {
        isInstitution: Boolean(this.attributes()?.institution_id && this.attributes()?.institution_name),
        options: this.options,
        criteria: this.criteria(),
      },
    });
    // Closed without submitting: nothing is stored or reported, so no new search is set off.
    if (!filters) return;
    // Kept for shortFilter, which sends this record again with the next sort.
    local.set('filterData', JSON.stringify(filters));
    this.uiUtil.filterPopUpUpdateObj.next({
      ...filters,
      sortValue: local.get('sortFilterData') ?? undefined,
    });
  });

  protected readonly openTopicPopup = oneAtATime(async () => {
    const topics = await this.popups.openModal(TopicPopupComponent, {
      label: 'Filter by topic',
      cssClass: 'topic-popup',
      inputs: { options: this.options, criteria: this.criteria() },
    });
    // Unlike the course filter, closing without a choice is reported too, as noData. The country
    // popup does the same.
    this.uiUtil.articleFilterPopUpUpdateObj.next(topics ?? { noData: true });
  });

  protected readonly openCountryPopup = oneAtATime(async () => {
    const countries = await this.popups.openModal(CountryPopupComponent, {
      label: 'Filter by country',
      cssClass: 'country-popup',
      inputs: { options: this.options, criteria: this.criteria() },
    });
    this.uiUtil.articleFilterPopUpUpdateObj.next(countries ?? { noData: true });
  });
}
