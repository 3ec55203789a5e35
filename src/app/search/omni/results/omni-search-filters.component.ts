/*
 * Holds the state and handlers of the filter bar. The selected type comes from the search criteria
 * in the response, while the sort and the course filters come from the filter state in
 * OmniResults, so the bar keeps no selection of its own. A choice goes out through
 * OmniResults.choose and comes back through the computed signals. Both dialogs leave the search as
 * it is when they return nothing.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { Popups } from '@app/core/base/overlay/popups';
import { local } from '@app/core/base/storage/text-store';
import { hasValues } from '@app/core/base/validation/blank';
import { CourseFilterModal } from '@app/courses/public/course-filter-modal';
import type { Choice } from '@app/ui/chip-group';
import { FilterChip } from '../../filters/filter-chip.component';
import { OmniSearchFiltersPopUpComponent } from '../../filters/omni-search-filters-pop-up.component';
import { SearchResultsService } from '../../filters/search-results.service';
import { DEFAULT_SORT, sortChoices } from '../../filters/sort-options';
import { ALL_RESULTS } from '../result-kinds';
import { OmniResults } from './omni-results';

/**
 * The ids are matched against search_options from the response and are also what typeOfListFilter
 * sends out, so both sides must use the same spelling. A value with no match here is shown as
 * 'Select One'.
 */
const RESULT_TYPES: Choice[] = [
  { id: ALL_RESULTS, text: 'All related results' },
  { id: 'courses', text: 'Courses' },
  { id: 'institution', text: 'Institutions' },
  { id: 'scholarship', text: 'Scholarship' },
  { id: 'guidance', text: 'Guidance' },
  { id: 'subject article', text: 'Subject Guides' },
];

/** Result type, sort and "More filters". Each choice searches again. */
@Component({
  selector: 'app-omni-search-filters',
  imports: [FilterChip],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group', 'aria-label': 'Sort and filter' },
  templateUrl: './omni-search-filters.component.html',
  styleUrl: '../../filters/filter-bar.css',
})
export class OmniSearchFiltersComponent {
  readonly componentData = input.required<ComponentData>();

  protected readonly results = inject(OmniResults);
  private readonly popups = inject(Popups);
  private readonly courseFilterModal = inject(CourseFilterModal);
  /**
   * Requested once, when the component is created. The same value is handed to the popup on every
   * opening.
   */
  private readonly options = inject(SearchResultsService).loadFilterOptions();

  /**
   * A response without a payload or key attributes is allowed: criteria is then undefined, type is
   * '' and typeName falls back to 'Select One'.
   */
  private readonly attributes = computed(() => this.componentData().inPayLoad?.key_attributes);
  private readonly criteria = computed(() => this.attributes()?.search_criteria);

  protected readonly types = RESULT_TYPES;
  /** The backend can't sort filtered courses. */
  protected readonly sorts = computed(() => (this.isFiltered() ? [] : sortChoices('omni')));
  protected readonly type = computed(() => this.criteria()?.search_options ?? '');
  protected readonly typeName = computed(
    () => RESULT_TYPES.find(({ id }) => id === this.type())?.text ?? 'Select One',
  );
  protected readonly sort = computed(() => this.results.filterState().sort);
  /**
   * While course filters are set no sort is on offer, so the bar must not show one as active, even
   * if the state still holds a sort other than the default.
   */
  protected readonly isSorted = computed(() => !this.isFiltered() && this.sort() !== DEFAULT_SORT);
  protected readonly isFiltered = computed(() => hasValues(this.results.filterState().moreFilters));
  /** A subject or an institution has courses only, and no type can help a search that found nothing of any. */
  protected readonly showsTypes = computed(
    () =>
      !this.criteria()?.subjects[0]?.subject_id &&
      !this.attributes()?.institution_id &&
      !(this.componentData().noSearchResults && this.type() === ALL_RESULTS),
  );

  constructor() {
    // Nothing in the app reads this copy. A page above this one removes it, so it is stored again on the return.
    effect(() => {
      // While the page is out of view filterState is not read, so the effect then depends on
      // isInView alone. It runs again as soon as that turns true and writes the state of that
      // moment.
      if (this.results.isInView()) local.set('omniSearchFilter', JSON.stringify(this.results.filterState()));
    });
  }

  protected typeOfListFilter(listType: string): void {
    // Course filters belong to the type they were chosen for, so a new type starts with none and
    // with the default sort.
    this.results.choose({ listType, sort: DEFAULT_SORT, moreFilters: {} });
  }

  protected readonly openMoreFilters = oneAtATime(async () => {
    const moreFilters = await this.popups.openModal(OmniSearchFiltersPopUpComponent, {
      label: 'Filters',
      cssClass: 'filterPopup',
      inputs: {
        options: this.options,
        criteria: this.criteria(),
      },
    });
    // A popup closed without a result changes nothing. An empty object is truthy and does go
    // through, which is how all filters can be taken off here.
    if (moreFilters) this.results.choose({ moreFilters });
  });

  protected readonly openCourseFilters = oneAtATime(async () => {
    // When no filters are applied the modal gets an empty object, never undefined.
    const result = await this.courseFilterModal.open({
      loadedFilters: this.results.courseFilterOptions,
      selectedFilters: this.results.appliedFilters() ?? {},
      listTypeId: '',
      listId: '',
      pageType: 'omni-search',
      filterPageName: 'omni_search_filter_page',
      institutionId: this.attributes()?.institution_id ?? '',
    });
    // There are three outcomes. No result ends here, a result with values is chosen, and an empty
    // one clears the course filters, but only if some are applied. So {} with nothing applied
    // starts no search.
    if (!result) return;
    if (hasValues(result)) this.results.choose({ moreFilters: result });
    else if (this.results.appliedFilters()) this.results.clearCourseFilters();
  });
}
