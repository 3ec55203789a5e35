/*
 * Turns the search response, or the filtered courses, into the tabs of the results list. The tabs
 * are first built as a full list and then reduced by the result type chosen in the filter bar. The
 * full list also decides when the selection returns to the first tab and which tab counts as the
 * scholarship one. ResultTabs is provided here, so each list has its own instance.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { TabSlide, TabSlides } from '@app/ui/tabs/tab-slides';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { scholarshipTabReport } from '../reports';
import { OmniResults } from '../results/omni-results';
import { ResultCardComponent } from './result-card.component';
import { isHiddenBy } from './result-cards';
import { type OmniResultTab, ResultTabs } from './result-tabs';

/** The dashboards count a tap on the third tab as one on scholarships, whatever it holds. */
const SCHOLARSHIP_TAB_INDEX = 2;

/** The results in tabs by type. While course filters are applied, the filtered courses are the only tab. */
@Component({
  selector: 'app-omni-course-list',
  imports: [IonButton, IonSpinner, ResultCardComponent, TabSlide, TabSlides],
  providers: [ResultTabs],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './omni-course-list.component.html',
  styles: `
    .cards {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--uvo-space-3);
      padding: var(--uvo-space-3) var(--uvo-gutter) var(--uvo-space-1);
    }
    ion-spinner {
      justify-self: center;
      height: 52px;
    }
  `,
})
export class OmniCourseListComponent {
  readonly componentData = input.required<ComponentData>();

  private readonly results = inject(OmniResults);
  private readonly resultTabs = inject(ResultTabs);
  private readonly analytics = inject(AnalyticsService);

  private readonly searchTabs = computed(() => {
    const data = this.componentData();
    // Data of another module type gives no tabs. Building them is untracked, so signals that
    // ResultTabs reads on the way cannot cause a rebuild; only new component data does.
    return data.moduleType === 'omni-search' ? untracked(() => this.resultTabs.ofSearch(data)) : [];
  });
  /**
   * Applied filters take precedence over the search response. As long as their courses are not
   * there the list is empty, so unfiltered results never show under active filters.
   */
  private readonly omniSearchData = computed(() => {
    const filters = this.results.appliedFilters();
    if (!filters) return this.searchTabs();
    const courses = this.results.courses();
    return courses
      ? [untracked(() => this.resultTabs.ofFilteredCourses(courses, filters, this.results.route))]
      : [];
  });

  protected readonly tabs = computed(() => {
    // An empty type hides nothing. With 'courses' chosen, institution and guidance tabs go, while
    // scholarships and subject guides stay.
    const listType = this.results.filters()?.listType ?? '';
    return this.omniSearchData().filter(({ kind }) => !isHiddenBy(listType, kind));
  });
  /**
   * Can be set by a tab change and falls back to 0 when a new full list arrives, since the old
   * position may not exist there. The source is the list before hiding.
   */
  protected readonly titleSlideIdx = linkedSignal({ source: this.omniSearchData, computation: () => 0 });

  protected onTabTapped(tab: OmniResultTab | undefined): void {
    // Compares with the full list, so the position does not shift when tabs are hidden: if the
    // first of three is hidden, a tap on the second visible one still counts. The check for a tab
    // is needed because with fewer than three tabs the entry is undefined, and an undefined tab
    // would equal it.
    if (tab && tab === this.omniSearchData()[SCHOLARSHIP_TAB_INDEX])
      this.analytics.track(scholarshipTabReport());
  }
}
