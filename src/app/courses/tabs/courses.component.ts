import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { CourseListService } from '@app/core/api/courses/course-list.service';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { EventSubjects } from '@app/core/base/event-bus/event-subjects';
import { answerOf } from '@app/core/base/http/answer-of';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths, routeTo } from '@app/core/base/routing/paths';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { firstInSight, VisibilityService } from '@app/core/base/visibility/visibility.service';
import { CourseLinks } from '@app/core/flows/courses/course-links';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { AnalyticsService, type Tracked } from '@app/core/tracking/analytics/analytics.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ListEnd } from '@app/ui/list-end';
import { TabSlide, TabSlides } from '@app/ui/tabs/tab-slides';
import { IonButton } from '@ionic/angular/ion-button';
import type { CourseSummary } from '@wire/courses';
import type { UserPreferences } from '@wire/preferences';
import type { IdSuffixes } from '../public/cards/card-ids';
import { CardSkeletons } from '../public/cards/card-skeletons';
import { CourseCard } from '../public/cards/course-card';
import { ArrayTransformPipe } from './array-transform.pipe';
import { type CourseTab, CourseTabsStore } from './course-tabs-store';
import * as reports from './reports';
import { LIKED_TAB, RECENTLY_VIEWED_MODULE, RELATED_TAB, TAB_HOSTS } from './tab-hosts';
import { TabNote } from './tab-note';
import { preferredLevel } from './tab-requests';

const SCROLL_DELAY_MS = 250;
const HISTORY_STEPS = { more: 3, less: 5, lessFrom: 10 };

const ID_SUFFIXES: IdSuffixes = {
  tag: 'tivreltag',
  heart: 'shotlistIcon',
  noRank: 'ranking',
  fee: 'fees',
  Scholarship: 'scholarship',
  Accommodation: 'accommodation',
  Internship: 'internship',
};

/** Course lists as tabs, on detail pages, the subject search and the progress tracker. The backend chooses the tabs. */
@Component({
  selector: 'app-courses',
  imports: [
    ArrayTransformPipe,
    CardSkeletons,
    CourseCard,
    IonButton,
    ListEnd,
    LoadFailedComponent,
    TabNote,
    TabSlide,
    TabSlides,
    TranslatePipe,
  ],
  providers: [CourseTabsStore],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './courses.component.html',
  styleUrl: './courses.component.css',
})
export class CoursesComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  protected readonly store = inject(CourseTabsStore);
  private readonly courseListService = inject(CourseListService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly analytics = inject(AnalyticsService);
  private readonly shortlist = inject(Shortlist);
  private readonly links = inject(CourseLinks);
  private readonly storage = inject(KeyValueStorage);
  private readonly visibility = inject(VisibilityService);
  private readonly router = inject(Router);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly titles = { liked: LIKED_TAB, related: RELATED_TAB };
  protected readonly historySteps = HISTORY_STEPS;
  protected readonly selected = signal(0);
  protected readonly bestMatches = signal<string[]>([]);
  /** undefined until they are read. */
  protected readonly preferences = signal<UserPreferences | null | undefined>(undefined);
  /** The course in the progress tracker whose removal waits for a confirmation. */
  protected readonly confirming = signal<CourseSummary | null>(null);

  protected readonly host = computed(() => TAB_HOSTS[this.componentData().moduleType]);
  protected readonly isHistory = computed(() => this.componentData().moduleName === RECENTLY_VIEWED_MODULE);
  private readonly levelName = computed(() => preferredLevel(this.preferences() ?? null).study_level_name);
  /** Without a preferred level the name is "all courses " already. */
  protected readonly levelCourses = computed(() => `${this.levelName().replace(/ courses $/, '')} courses`);
  protected readonly idSuffixes = computed(() => ({ ...ID_SUFFIXES, ...this.host()?.idSuffixes }));

  constructor() {
    inject(EventSubjects)
      .likedSubject.pipe(takeUntilDestroyed())
      .subscribe((value) => {
        const liked =
          this.store.tabs()?.findIndex(({ tabDisplayName }) => tabDisplayName === LIKED_TAB) ?? -1;
        if (value === 'shortlist' && liked >= 0) this.selected.set(liked);
      });
  }

  ngOnInit(): void {
    void this.getBestMatchIDList();
    void this.storage.get('UserPreferences').then((preferences) => this.preferences.set(preferences));
    if (this.host()?.continuesSearch) this.store.getSearchCourseList(this.componentData());
    else void this.loadWhenInSight();
  }

  protected retry(): void {
    void this.getBestMatchIDList();
    void this.store.getCourseListData(this.componentData());
  }

  protected hasNextPage(tab: CourseTab): boolean {
    const isFullPage = tab.courses.length >= this.store.recordsPerPage();
    return isFullPage && tab.pageNumber < (tab.totalNumberOfPages ?? 0);
  }

  protected toggleContent(index: number, tab: CourseTab): void {
    this.track([reports.tappedInTab(tab.tabDisplayName, { see_more: 'clicked' })]);
    void this.store.loadNextPage(this.componentData(), index);
  }

  protected showMoreCourse(step: number): void {
    this.store.recentlyViewedLimit.update((limit) => limit + step);
  }

  /** A tap that changes the tab counts as a swipe too. */
  protected getcategorySlideIndex(index: number): void {
    this.courseClickstream(index, 'clicked');
    if (index !== this.selected()) this.getDataSlideIndex(index);
  }

  protected getDataSlideIndex(index: number): void {
    this.selected.set(index);
    this.revealTabStrip();
    this.courseClickstream(index, 'swiped');
  }

  /** The tracker lists what the student likes: a course that leaves the shortlist leaves its list too. */
  protected coursesIn({ courses }: CourseTab): CourseSummary[] {
    if (!this.host()?.managesShortlist) return courses;
    return courses.filter((course) => !course.isShortList || this.shortlist.has(course));
  }

  protected heartTapped(course: CourseSummary, tab: CourseTab): void {
    if (this.host()?.managesShortlist && this.shortlist.has(course)) this.confirming.set(course);
    else void this.shortlist.set(course, tab, !this.shortlist.has(course));
  }

  protected async removeShortList(course: CourseSummary, tab: CourseTab): Promise<void> {
    this.confirming.set(null);
    if (await this.shortlist.set(course, tab, false)) this.analytics.track(reports.removedInTracker(course));
  }

  protected navigateToCoursePage(course: CourseSummary, tab: CourseTab): void {
    const properties = { course: 'clicked', course_name: course.uvoCourseTitle };
    this.track([reports.tappedInTab(tab.tabDisplayName, properties)]);
    const guideName = this.store.route.subArticleName;
    if (guideName) {
      const userId = this.getUDIDService.getUuids().student_uuid;
      this.analytics.track(reports.openedFromGuide(course, guideName, userId, this.preferences() ?? null));
    }
    this.links.openCourse(course, tab, { previousPage: this.componentData().moduleType });
  }

  protected searchResult(institutionName: string): void {
    void this.router.navigate(
      routeTo.omniResults(this.store.route.institutionId, institutionName, 'institutionCourses'),
      { queryParams: { typeOfGraduation: this.levelName() } },
    );
  }

  protected navigateToProfile(): void {
    void this.router.navigate([paths.profile], { state: { landingTab: 'yourinterest' } });
  }

  protected gotoRecommendations(): void {
    void this.router.navigate([paths.courseList], { fragment: 'courses' });
  }

  /** After a swipe far down a list, the next list would otherwise open in its middle or past its end. */
  private revealTabStrip(): void {
    const host = this.element.nativeElement;
    const viewTop = host.closest('ion-content')?.getBoundingClientRect().top ?? 0;
    if (host.getBoundingClientRect().top < viewTop) host.scrollIntoView({ block: 'start' });
  }

  private async loadWhenInSight(): Promise<void> {
    const { loadsAtOnce } = this.store.route;
    if (!loadsAtOnce) await firstInSight(this.element, this.visibility, this.destroyRef);
    await this.store.getCourseListData(this.componentData());
    if (loadsAtOnce && this.host()?.scrollsToLists)
      setTimeout(() => this.element.nativeElement.scrollIntoView({ behavior: 'smooth' }), SCROLL_DELAY_MS);
  }

  private async getBestMatchIDList(): Promise<void> {
    try {
      const answer = await answerOf(
        this.courseListService.getBestMatchIdList(this.getUDIDService.snakeIds()),
      );
      this.bestMatches.set(answer?.course_ids ?? []);
    } catch (error) {
      reportFailure('Loading the best matches', error);
    }
  }

  private courseClickstream(index: number, how: 'clicked' | 'swiped'): void {
    this.track(reports.tabShown(this.store.tabs()?.[index]?.tabDisplayName ?? '', how));
  }

  private track(events: Tracked[]): void {
    if (this.host()?.tracksTabs) for (const event of events) this.analytics.track(event);
  }
}
