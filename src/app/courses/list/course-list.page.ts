import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { type Params, Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { Timer } from '@app/core/base/async/timer';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { isBack, isBackFromDetour } from '@app/core/base/page-visits/coming-back';
import { pageEntries } from '@app/core/base/page-visits/page-entries';
import { paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ToTopIconComponent } from '@app/core/flows/to-top/to-top-icon.component';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { Icon } from '@app/ui/icon';
import { ListEnd } from '@app/ui/list-end';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { TabSlide, TabSlides } from '@app/ui/tabs/tab-slides';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { copyOutline, heartOutline, listOutline, optionsOutline } from 'ionicons/icons';
import { CardSkeletons } from '../public/cards/card-skeletons';
import { CourseCard } from '../public/cards/course-card';
import { InstitutionCard } from '../public/cards/institution-card';
import { CourseFilterModal } from '../public/course-filter-modal';
import { offerAction } from '../public/offer-rules';
import { CourseFeed } from './course-feed';
import type { FeedMode } from './course-feed-requests';
import { FeedActions } from './feed-actions';
import * as reports from './reports';
import { SwipeView } from './swipe-view';

const COURSES_TAB = 0;
const INSTITUTIONS_TAB = 1;
const INSTITUTIONS_DELAY_MS = 1000;
/** The values of the query's `param` that open the institutions. */
const TO_INSTITUTIONS = ['fromMenu', 'homeIconClick'];

/** The Courses tab: recommended courses and institutions, or the courses that the student viewed last. */
@Component({
  selector: 'app-course-list',
  imports: [
    CardSkeletons,
    CourseCard,
    Icon,
    InstitutionCard,
    IonButton,
    IonContent,
    IonHeader,
    ListEnd,
    LoadFailedComponent,
    MessageView,
    PopupHeader,
    SwipeView,
    TabSlide,
    TabSlides,
    ToTopIconComponent,
    TranslatePipe,
  ],
  providers: [CourseFeed, FeedActions],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './course-list.page.html',
  styleUrls: ['../main-page.css', './course-list.page.css'],
})
export class CourseListPage {
  /** The page is registered as a widget too, but takes everything from the URL. */
  readonly componentData = input<ComponentData>();

  protected readonly feed = inject(CourseFeed);
  protected readonly actions = inject(FeedActions);
  private readonly filterModal = inject(CourseFilterModal);
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  private readonly content = viewChild(IonContent);
  private readonly institutionsTimer = new Timer();

  protected readonly offerAction = offerAction;
  protected readonly categorySlideIdx = signal(COURSES_TAB);
  protected readonly swiperVisiblestate = signal(false);
  protected readonly showScorll = signal(false);
  protected readonly recentlyViewed = computed(() => this.feed.mode() === 'recentlyViewed');
  protected readonly showsNoCourses = computed(() => {
    const isUsedUp = !this.feed.tinderCardsCourseList().length && !this.feed.pages().hasMore();
    const isFilteredStackDone = this.swiperVisiblestate() && isUsedUp && Boolean(this.feed.appliedFilters());
    return !this.feed.showSkeletonLoader() && (!this.feed.courses().length || isFilteredStackDone);
  });
  protected readonly icons = { copyOutline, heartOutline, listOutline, optionsOutline };

  constructor() {
    pageEntries(isBackFromDetour).subscribe((query) => this.enter(query));
  }

  ionViewWillEnter(): void {
    this.uiUtil.topScroll.next(this.content() ?? '');
  }

  ionViewWillLeave(): void {
    this.institutionsTimer.cancel();
  }

  protected getDataSlideIndex(index: number): void {
    this.institutionsTimer.cancel();
    this.categorySlideIdx.set(index);
    this.showScorll.set(false);
    if (index !== INSTITUTIONS_TAB) return;
    this.analytics.track(reports.institutionsViewed);
    void this.feed.getInstitutionList();
  }

  protected readonly openFilterPopup = oneAtATime(async () => {
    const result = await this.filterModal.open({
      loadedFilters: this.feed.courseFilterOptions,
      selectedFilters: this.feed.appliedFilters(),
      ...this.feed.listIds(),
      pageType: 'course-list',
      filterPageName: this.swiperVisiblestate() ? 'Course_swipe_view' : 'course_list_page',
    });
    if (result === undefined) return;
    if (isBlankOrNull(result)) this.loadInitialCall('recommended');
    else void this.feed.applyFilters(result);
  });

  /** The to-top icon shows once the sixth card has left the top of the screen. */
  protected handleScroll(): void {
    const id = this.categorySlideIdx() === COURSES_TAB ? 'courseScrollID5' : 'institutionScrollID5';
    const top = this.element.querySelector(`#${id}`)?.getBoundingClientRect().top ?? 0;
    this.showScorll.set(top < 0 && !this.recentlyViewed());
  }

  protected navigateShortList(): void {
    this.uiUtil.setVisibleTabActive('short-list');
    void this.router.navigateByUrl(paths.shortlist);
  }

  protected navTocourse(): void {
    void this.router.navigateByUrl(paths.courseList);
  }

  protected backTohome(): void {
    void this.router.navigateByUrl(paths.home);
  }

  private enter({ moduleToload, param }: Params): void {
    if (moduleToload === 'Recently Viewed') {
      this.uiUtil.setVisibleTabActive('');
      return this.loadInitialCall('recentlyViewed');
    }
    this.swiperVisiblestate.set(false);
    this.uiUtil.setVisibleTabActive('course-list');
    this.analytics.track(reports.coursesViewed);
    if (this.feed.pages().loaded() && !this.recentlyViewed() && this.isReturn()) return this.readFlags();
    this.loadInitialCall('recommended');
    if (TO_INSTITUTIONS.includes(param as string))
      this.institutionsTimer.start(() => this.getDataSlideIndex(INSTITUTIONS_TAB), INSTITUTIONS_DELAY_MS);
  }

  /** From a course or, by Back, from an institution: the lists are still what the student has left. */
  private isReturn(): boolean {
    if (this.uiUtil.refreshCourseList.value) return false;
    const previous = local.get('prevsUrl') ?? '';
    return (
      previous.includes('/home/course/') || (isBack(this.router) && previous.includes('/home/institution/'))
    );
  }

  private loadInitialCall(mode: FeedMode): void {
    this.uiUtil.refreshCourseList.next(false);
    this.getDataSlideIndex(COURSES_TAB);
    this.swiperVisiblestate.set(false);
    this.readFlags();
    void this.feed.reload(mode);
    void this.content()?.scrollToTop();
  }

  /** They may arrive after the courses, whose offer buttons depend on them. */
  private readFlags(): void {
    void this.analytics.getFunctionalUserAttributes().then(() => this.feed.readCompletionStatus());
  }
}
