import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  model,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { CourseLinks } from '@app/core/flows/courses/course-links';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { ListEnd } from '@app/ui/list-end';
import { MessageView } from '@app/ui/message-view';
import type { CourseSummary } from '@wire/courses';
import type { Observable } from 'rxjs';
import { OfferPreCheck } from '../offer-pre-check';
import { MAX_SHARED_COURSES } from '../shortlist/pdf/course-limit';
import * as reports from '../shortlist/reports';
import { SavedCourses, type SavedListName } from '../shortlist/saved-courses';
import type { IdSuffixes } from './cards/card-ids';
import { CardSkeletons } from './cards/card-skeletons';
import { CourseCard } from './cards/course-card';
import { type OfferAction, offerAction } from './offer-rules';

const ID_SUFFIXES: IdSuffixes = { institution: 'city', fee: 'fees' };

function idPrefixFor(url: string): string {
  if (url.includes('/my-apply')) return 'samsPageShortlisted';
  return url.includes('/short-list') ? 'shorlistedCourse' : '';
}

/** The courses that the student has shortlisted or applied to. */
@Component({
  selector: 'app-course-shortlist',
  imports: [CardSkeletons, CourseCard, ListEnd, LoadFailedComponent, MessageView, TranslatePipe],
  providers: [SavedCourses],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './course-shortlist.component.html',
  styleUrl: './course-shortlist.component.css',
})
export class CourseShortlistComponent implements OnInit {
  readonly moduleName = input.required<SavedListName>();
  readonly showHeartIcon = input(true);
  /** Each value loads the list from its first page. Nothing loads before the first. */
  readonly resetShortlist = input.required<Observable<unknown>>();
  readonly courseDataLength = output<number>();
  readonly isSharing = input(false);
  /** The courses that are ticked for sharing. */
  readonly selection = model<CourseSummary[]>([]);

  protected readonly saved = inject(SavedCourses);
  private readonly shortlist = inject(Shortlist);
  private readonly preCheck = inject(OfferPreCheck);
  private readonly links = inject(CourseLinks);
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  protected readonly idPrefix = idPrefixFor(this.router.url);
  protected readonly idSuffixes = ID_SUFFIXES;
  protected readonly maxShared = MAX_SHARED_COURSES;
  protected readonly isSelectionFull = computed(() => this.selection().length >= MAX_SHARED_COURSES);
  protected readonly showsLimit = signal(false);

  ngOnInit(): void {
    this.resetShortlist()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => void this.reset());
  }

  protected async showMoreCourse(): Promise<void> {
    this.analytics.track(reports.moreRequested);
    await this.saved.pages.loadMore();
    this.emitLength();
  }

  protected async shortListCourse(course: CourseSummary): Promise<void> {
    const isOn = !this.shortlist.has(course);
    if (!isOn) this.analytics.track(reports.heartTapped(course));
    const isSaved = await this.shortlist.set(course, this.saved.listIds(), isOn);
    if (!isSaved || this.shortlist.has(course)) return;
    this.saved.remove(course);
    this.deselect(course);
    this.emitLength();
  }

  protected offerOf(course: CourseSummary): OfferAction | null {
    return offerAction(course, this.saved.completionStatus(), ['IN_PROGRESS']);
  }

  protected offerTapped(course: CourseSummary, action: OfferAction): void {
    if (action === 'view') return this.links.openOffer(course);
    void this.preCheck.preOipCheck({
      course,
      list: this.saved.listIds(),
      completionStatus: this.saved.completionStatus(),
      report: () => this.analytics.track(reports.offerStarted(course)),
    });
  }

  protected navigateToCoursePage(course: CourseSummary): void {
    this.analytics.track(reports.courseOpened(course));
    this.links.openCourse(course, this.saved.listIds(), { previousPage: 'home' });
  }

  protected browseCourses(): void {
    void this.router.navigateByUrl(paths.courseList);
  }

  protected isSelected(course: CourseSummary): boolean {
    return this.selection().some(({ uvoCourseId }) => uvoCourseId === course.uvoCourseId);
  }

  protected shareCourseData(course: CourseSummary, click: Event): void {
    if (this.isSelected(course)) return this.deselect(course);
    if (!this.isSelectionFull()) return this.selection.set([...this.selection(), course]);
    click.preventDefault();
    this.showsLimit.set(true);
    this.element.scrollIntoView({ behavior: 'smooth' });
    void this.uiUtil.showToast(`You can select maximum of ${MAX_SHARED_COURSES} courses!`);
  }

  private deselect(course: CourseSummary): void {
    this.selection.update((all) => all.filter(({ uvoCourseId }) => uvoCourseId !== course.uvoCourseId));
    this.showsLimit.set(false);
  }

  protected async reset(): Promise<void> {
    this.showsLimit.set(false);
    const loading = this.saved.reload(this.moduleName());
    this.analytics.track(reports.listViewed);
    await loading;
    this.selection.update((all) => all.filter((course) => this.shortlist.has(course)));
    this.emitLength();
  }

  private emitLength(): void {
    if (!this.destroyRef.destroyed) this.courseDataLength.emit(this.saved.courses().length);
  }
}
