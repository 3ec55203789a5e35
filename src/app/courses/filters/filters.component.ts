/*
 * Turns the filter options into sections, holds the student's choices and closes with them as a
 * selection. Once the options have loaded, the effect fills `chosen` and `selectedStates` from the
 * selection passed in. `checkboxClicked` then edits them, and a change of destination sends a
 * request whose answer updates the states and can narrow the institutions. Applying, and closing
 * after the filters were cleared, both go through `storeSelection`, which also reports the
 * selection and keeps it in local storage.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { LatestResult } from '@app/core/base/async/latest-result';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { injectClose } from '@app/core/base/overlay/popups';
import { local } from '@app/core/base/storage/text-store';
import { hasValues } from '@app/core/base/validation/blank';
import { LoadStateComponent } from '@app/core/flows/load-failed/load-state.component';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { toggled } from '@app/ui/chip-group';
import { Icon } from '@app/ui/icon';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import type { CourseFilterAnswer, CourseFilterSelection } from '@wire/course-filters';
import { checkmarkCircle } from 'ionicons/icons';
import { FilterRequest } from '../filter-request';
import { FilterPanel } from './filter-panel';
import {
  type Chosen,
  DESTINATIONS,
  displayAnswersFraming,
  type FilterOption,
  INSTITUTIONS,
  optionOf,
  payloadFraming,
  sectionsOf,
} from './filter-sections';
import * as reports from './reports';

/**
 * A selection after Apply; an empty one when the student cleared the filters and closed the modal; null for any other
 * close by its icon.
 */
export type CourseFilterResult = CourseFilterSelection | null;

/** The course filter modal. It fetches no courses: its opener runs the search with the selection that it returns. */
@Component({
  selector: 'app-filters',
  imports: [
    FilterPanel,
    Icon,
    IonButton,
    IonContent,
    IonFooter,
    IonSelect,
    IonSelectOption,
    LoadStateComponent,
    PopupHeader,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './filters.component.html',
  styleUrl: './filters.component.css',
})
export class FiltersComponent {
  /** The options by section name. They may still be loading. */
  readonly loadedFilters = input.required<LatestResult<CourseFilterAnswer>>();
  readonly selectedFilters = input<CourseFilterSelection | null | undefined>();
  readonly listTypeId = input<string | undefined>();
  readonly listId = input<string | undefined>();
  readonly pageType = input<'course-list' | 'omni-search' | 'ambassador-list'>('course-list');
  /** Keeps an institution's own search within that institution when there is no Institution section. */
  readonly institutionId = input('');
  /** For analytics. */
  readonly filterPageName = input('');

  readonly closeWith = injectClose<CourseFilterResult>();

  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly filterRequest = inject(FilterRequest);

  private readonly destinationLoads = new NewestOnly();
  /**
   * Institutions in the chosen destinations. Null means that nothing narrows the list, while an
   * empty array narrows it to the stray choices.
   */
  private readonly destinationInstitutions = signal<FilterOption[] | null>(null);
  /**
   * `requireSync` makes this throw unless the subject emits at once on subscription, so the
   * subject must already hold a value.
   */
  private readonly resultInstitutions = toSignal(this.uiUtil.passingInstitutionNames, { requireSync: true });

  protected readonly destinations = DESTINATIONS;
  protected readonly chosen = signal<Chosen>({});
  protected readonly selectedStates = signal<string[]>([]);
  private readonly statesList = signal<string[]>([]);
  /** A chosen state stays, like a chosen institution. */
  protected readonly states = computed(() => [...new Set([...this.statesList(), ...this.selectedStates()])]);
  /**
   * Set by clearing, or by taking back the last chosen value. `closeModal` uses it to tell dropped
   * filters from a plain close.
   */
  protected readonly clearFiltersFlag = signal(false);
  protected readonly currentMenu = signal(0);
  protected readonly isForAmbassadors = computed(() => this.pageType() === 'ambassador-list');
  protected readonly hasOptions = computed(() => this.loadedFilters().value() !== undefined);
  /**
   * Only the omni search takes country ids as destination values; the other openers get country
   * names. While the options load there are no sections.
   */
  protected readonly menuItems = computed(() =>
    sectionsOf(this.loadedFilters().value(), this.pageType() === 'omni-search').map(({ name, options }) => ({
      name,
      options: name === INSTITUTIONS ? this.institutionOptions(options) : options,
    })),
  );
  protected readonly icons = { checkmarkCircle };

  constructor() {
    // Only the arrival of the options may run this. `showSelection` reads `menuItems`, which can
    // depend on `chosen`; if those reads were tracked, ticking an option could run it again and
    // replace the student's choices with the original selection.
    effect(() => {
      if (this.hasOptions()) untracked(() => this.showSelection());
    });
  }

  protected checkboxClicked(section: string, value: string): void {
    const values = toggled(this.chosen()[section] ?? [], value);
    this.chosen.update((chosen) => ({ ...chosen, [section]: values }));
    // A section without a list counts as empty, so the flag turns true as soon as the last ticked
    // value is gone and false again with the next tick.
    this.clearFiltersFlag.set(Object.values(this.chosen()).every((list) => !list?.length));
    if (section === DESTINATIONS) {
      // Without a destination the states can't be opened, so a chosen one could not be taken back.
      if (!values.length) this.selectedStates.set([]);
      // Sent after taking back a destination too, even the last one, so the request may carry an
      // empty list. It reads `chosen`, which therefore has to be updated first.
      void this.filterCoursesAPIcall();
    } else if (values.includes(value)) this.analytics.track(reports.turnedOn(this.filterPageName(), value));
  }

  protected clearFilters(): void {
    this.clearFilterState();
    this.analytics.track(reports.cleared(this.filterPageName()));
  }

  protected readonly applyFilters = oneAtATime(() => this.closeWith(this.storeSelection()));

  protected readonly closeModal = oneAtATime(() => {
    // Clearing matters to the opener only if it passed in a filter. Opened without one, the flag
    // is true from the start, yet the modal closes with null.
    const dropsFilters = this.clearFiltersFlag() && hasValues(this.selectedFilters());
    // Called for its report and its write to local storage; the opener gets an empty selection
    // instead of the returned one.
    if (dropsFilters) this.storeSelection();
    this.analytics.track(reports.closed(this.filterPageName()));
    return this.closeWith(dropsFilters ? {} : null);
  });

  private showSelection(): void {
    const selection = this.selectedFilters();
    if (!selection || !hasValues(selection)) return this.clearFilterState();
    // The section names decide where amenities go, so this needs the loaded options. It also has
    // to come before the request below, which takes its destinations from `chosen`.
    this.chosen.set(
      displayAnswersFraming(
        selection,
        this.menuItems().map(({ name }) => name),
      ),
    );
    this.selectedStates.set(selection.cityList ?? []);
    if (selection.destinationList?.length) void this.filterCoursesAPIcall();
  }

  private storeSelection(): CourseFilterSelection {
    // Ambassadors are filtered by institution alone: states, other sections and the stand-by
    // `institutionId` are left out.
    const selection = this.isForAmbassadors()
      ? payloadFraming({ [INSTITUTIONS]: this.chosen()[INSTITUTIONS] }, [])
      : payloadFraming(this.chosen(), this.selectedStates(), this.institutionId());
    this.analytics.track(reports.applied(this.filterPageName(), selection));
    local.set('filterValueP2p', JSON.stringify(selection));
    return selection;
  }

  /** Values of sections that the modal doesn't show stay, because the student couldn't choose them again. */
  private clearFilterState(): void {
    const emptied = Object.fromEntries(this.menuItems().map(({ name }) => [name, []]));
    this.chosen.update((chosen) => ({ ...chosen, ...emptied }));
    this.selectedStates.set([]);
    // Without this, an answer still on its way could narrow the institutions again after the
    // student has cleared everything.
    this.destinationLoads.cancel();
    this.destinationInstitutions.set(null);
    this.clearFiltersFlag.set(true);
  }

  private institutionOptions(given: FilterOption[]): FilterOption[] {
    // The subject keeps the institutions of the last search, which mean nothing to the other openers.
    const found = this.pageType() === 'omni-search' ? this.resultInstitutions() : [];
    // The institutions found by the last search join those of the options response, so both can be
    // chosen.
    const all = [...given, ...found.map((entry) => optionOf(entry))];
    const narrowed = this.destinationInstitutions();
    // With A, B and C known, A chosen, and B and D in the chosen destinations, the list becomes A,
    // B, D: the stray choice first, then the narrowed ones. C disappears because it is neither.
    const shown = narrowed ? [...all.filter((one) => this.isStray(one, narrowed)), ...narrowed] : all;
    // Keeps one option per value, since the sources overlap. The later duplicate supplies the
    // text, at the position of the first.
    return [...new Map(shown.map((option) => [option.value, option])).values()];
  }

  /** Chosen, but outside the chosen destinations. It stays in the list: unseen, it would leave no course. */
  private isStray({ value }: FilterOption, narrowed: FilterOption[]): boolean {
    const isChosen = this.chosen()[INSTITUTIONS]?.includes(value) ?? false;
    return isChosen && !narrowed.some((one) => one.value === value);
  }

  /** States and institutions follow the chosen destinations. */
  private async filterCoursesAPIcall(): Promise<void> {
    // Taken before the request starts, so that of several quick destination changes only the last
    // may fill the lists, in whatever order the answers arrive.
    const isNewest = this.destinationLoads.start();
    const destinationList = [...(this.chosen()[DESTINATIONS] ?? [])];
    try {
      const answer = await this.filterRequest.send(
        { screenType: 'filters_screen', pageName: this.pageType(), courseFilters: { destinationList } },
        { listTypeId: this.listTypeId(), listId: this.listId() },
      );
      if (!isNewest()) return;
      // A null answer, or one without states, empties the list; states already chosen still show,
      // because `states` adds them.
      this.statesList.set(answer?.States?.map(({ statesName }) => statesName) ?? []);
      if (answer?.Institution)
        this.destinationInstitutions.set(answer.Institution.map((entry) => optionOf(entry)));
    } catch (error) {
      // Callers don't wait for this method, so a failure is reported here rather than thrown. The
      // states and institutions stay as they were.
      reportFailure('Loading the filter options', error);
    }
  }
}
