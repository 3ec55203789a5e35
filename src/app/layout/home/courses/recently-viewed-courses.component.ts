import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { Router } from '@angular/router';
import { CourseLinks } from '@app/core/flows/courses/course-links';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { type ListPage, PagedList } from '@app/core/base/async/paged-list';
import { courseEventFields, hasInstantAnswer } from '@app/core/api/courses/course-actions';
import { courseListExplanation } from '@app/core/api/courses/course-list-explanation';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { checkPreferences, intakeYear } from '@app/core/student/preferences/study-preferences';
import type { sessionKeys } from '@app/core/base/storage/keys';
import { session } from '@app/core/base/storage/text-store';
import { UtilityService } from '@app/core/utility.service';
import { paths } from '@app/core/base/routing/paths';
import { CourseTile, type CourseTileTexts } from '@app/ui/course-tile';
import { SectionHeading } from '@app/ui/section-heading';
import { Slider } from '@app/ui/slider';
import type { CourseListTab, CourseSummary } from '@wire/courses';
import { showsMore } from './course-list-rules';
import { HomeCourses, type HomeCoursesPage } from './home-courses';

const { event_name, category, action, screen } = AnalyticsConstants;

type CoursePage = ListPage<CourseSummary> & { tab: CourseListTab };

/** As many as a phone shows side by side. */
const PLACEHOLDERS: undefined[] = Array(3).fill(undefined);

const tileOf = (course: CourseSummary, shortlisted: boolean): CourseTileTexts => ({
  title: course.uvoCourseTitle,
  institution: course.institutionName,
  countryCode: course.countryCode,
  shortlisted,
  heartLabel: `Shortlist ${course.uvoCourseTitle ?? 'course'}`,
  instantAnswer: hasInstantAnswer(course) ? 'Tivrel' : '',
});

/** One list of courses that the backend has chosen for the student. */
@Component({
  selector: 'app-recently-viewed-courses',
  imports: [CourseTile, SectionHeading, Slider, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(document:click)': 'clickout()' },
  templateUrl: './recently-viewed-courses.component.html',
  styleUrl: './recently-viewed-courses.component.css',
})
export class RecentlyViewedCoursesComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly homeCourses = inject(HomeCourses);
  private readonly utilityService = inject(UtilityService);
  private readonly shortlist = inject(Shortlist);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly courseLinks = inject(CourseLinks);

  protected readonly list = new PagedList<CourseSummary, CoursePage>('courses', (pageNo) =>
    this.fetchPage(pageNo),
  );
  private iconClicked = false;

  protected readonly skeletonLoader = computed(() => !this.list.loaded() && !this.list.failed());
  protected readonly tab = computed(() => {
    const tab = this.list.lastPage()?.tab;
    return tab ? { ...tab, courses: this.list.items() } : null;
  });
  /** Placeholders until the first response. */
  protected readonly tiles = computed(() =>
    this.skeletonLoader()
      ? PLACEHOLDERS
      : (this.tab()?.courses ?? []).map((course) => tileOf(course, this.shortlist.has(course))),
  );
  protected readonly courseIds = computed(() =>
    this.list
      .items()
      .map(({ uvoCourseId }) => uvoCourseId)
      .join(),
  );
  protected readonly explained = signal(false);
  private readonly chosen = signal(checkPreferences(null));
  protected readonly studyYear = signal('');

  protected readonly explanation = computed(() => {
    const tab = this.tab();
    return this.explained() && tab ? courseListExplanation(tab, this.chosen()) : null;
  });
  protected readonly showsMore = computed(() => showsMore(this.tab()));

  ngOnInit(): void {
    const early = this.homeCourses.takeArrived();
    if (early) this.list.append(this.pageOf(early));
    else void this.list.loadMore();
  }

  protected loadMoreCourses(tab: CourseListTab): void {
    if (tab.tabDisplayName === 'Recently viewed') void this.list.loadMore();
    else void this.router.navigateByUrl(paths.courseList);
  }

  protected navigateToCoursePage(tab: CourseListTab, course: CourseSummary): void {
    const previousPage = this.componentData().moduleType;
    this.courseLinks.openCourse(course, tab, { previousPage, countryName: course.countryName });
  }

  protected async shortListCourse(course: CourseSummary): Promise<void> {
    const isOn = !this.shortlist.has(course);
    if (await this.shortlist.set(course, course, isOn, { countryName: course.countryName }))
      this.reportShortlisted(course, isOn);
  }

  protected onInfoIconClick(): void {
    this.utilityService.firebaseCommonMethod(
      event_name.courses_for_you_info_icon,
      category.Home_page,
      '',
      action.on_click,
      screen.course,
    );
    this.iconClicked = true;
    this.explained.set(true);
  }

  protected closeSugestion(tab: CourseListTab): void {
    session.set(tab.tabDisplayName as keyof typeof sessionKeys, 'hide');
    this.explained.set(false);
  }

  /** Any tap closes the explanation, except the one that has just opened it. */
  protected clickout(): void {
    if (this.iconClicked) this.iconClicked = false;
    else this.explained.set(false);
  }

  protected navToProfile(): void {
    void this.router.navigateByUrl(paths.profile);
  }

  private async fetchPage(pageNo: number): Promise<CoursePage> {
    return this.pageOf(await this.homeCourses.load(this.componentData(), pageNo));
  }

  private pageOf({ tab, preferences }: HomeCoursesPage): CoursePage {
    // A changed preference has left "show" there.
    this.explained.set(session.get(tab.tabDisplayName as keyof typeof sessionKeys) === 'show');
    this.chosen.set(checkPreferences(preferences));
    this.studyYear.set(intakeYear(preferences));
    const hasMore = this.list.items().length + tab.courses.length < tab.totalNumberofCourses;
    return { items: tab.courses, hasMore, tab };
  }

  private reportShortlisted(course: CourseSummary, isShortList: boolean): void {
    void this.analytics.eventLogInMP(
      { ...courseEventFields(course), courseAvailabilityID: course.opportunityId },
      screen.courseShortList,
      isShortList ? ClickStreamEventTypes.Shortlisted : ClickStreamEventTypes.ShortlistRemoved,
    );
  }
}
