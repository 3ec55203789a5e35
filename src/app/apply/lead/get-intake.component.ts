import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { CourseDetailService, storedCourseFor } from '@app/core/api/courses/course-detail.service';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { joined } from '@app/core/base/formats/joined';
import { ordinal } from '@app/core/base/formats/ordinal';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { StepBack } from '@app/core/base/routing/step-back';
import { isBackFromStatusPage } from '@app/core/base/page-visits/coming-back';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { Icon } from '@app/ui/icon';
import { Picture } from '@app/ui/picture';
import { PopupHeader } from '@app/ui/popup-header';
import { SelectField } from '@app/ui/select-field';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonInput } from '@ionic/angular/ion-input';
import type { CourseAvailability } from '@wire/application';
import { informationCircleOutline, locationOutline } from 'ionicons/icons';
import { applyPaths, injectQuery } from '../apply-navigation';
import { intakeChosen, intakeLeft, type ReportedCourse } from '../reports';
import type { SamGenericFormQuery, SamIntakeQuery } from './hand-over';
import { intakeText, isOpen, preselectedIntake, studyPlanDate } from './intake-rules';

/** The start of an application: the student chooses an intake, and "Next" creates the application for it. */
@Component({
  selector: 'app-get-intake',
  imports: [
    Icon,
    IonButton,
    IonContent,
    IonFooter,
    IonInput,
    LoadFailedComponent,
    Picture,
    PopupHeader,
    SelectField,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './get-intake.component.html',
  styleUrl: './get-intake.component.css',
})
export class GetIntakeComponent {
  private readonly courseDetailService = inject(CourseDetailService);
  private readonly overlay = inject(SharedOverlay);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly stepBack = inject(StepBack);
  private readonly query = injectQuery<SamIntakeQuery>();
  private readonly loads = new NewestOnly();
  private readonly intakes = signal<CourseAvailability[]>([]);
  private loadedCourseId?: string;

  protected readonly courseId = computed(() => this.query().courseId ?? '');
  protected readonly course = signal(storedCourseFor(this.query()));
  protected readonly selected = signal<CourseAvailability | undefined>(undefined);
  /** What "Try again" repeats. */
  protected readonly failed = signal<'loading' | 'creating' | null>(null);
  /** After a failed load, nobody knows whether the intake has an application already. */
  protected readonly canGoOn = computed(
    () => Boolean(this.selected() && this.course().courseTitle) && this.failed() !== 'loading',
  );
  protected readonly choices = computed(() =>
    this.intakes().map((intake) => ({ id: intake.courseAvailabilityId, text: intakeText(intake) })),
  );
  protected readonly closedIds = computed(() =>
    this.intakes().flatMap((intake) => (isOpen(intake) ? [] : intake.courseAvailabilityId)),
  );
  protected readonly institution = computed(() => {
    const { institutionName, countryCode } = this.course();
    return institutionName && joined([institutionName, countryCode]);
  });
  protected readonly tags = computed(() => {
    const { rank, total_rank, studyLevel, studyLevelDescription } = this.course();
    // An offer message stores no description: that one would belong to the course opened last.
    const stored = this.query().isInbox === 'Y' ? studyLevel : local.get('studyLevelDescription');
    const level = studyLevelDescription ?? stored;
    return [rank && joined([ordinal(rank), total_rank], '/'), level].filter(
      (tag) => tag && !isBlankOrNull(tag),
    );
  });

  /** Renewed at each visit: after Back, an application for another intake may not have been created yet. */
  protected goToGenericForm = oneAtATime(() => this.start());
  protected readonly icons = { informationCircleOutline, locationOutline };

  ionViewWillEnter(): void {
    if (!isBackFromStatusPage(this.router)) this.goToGenericForm = oneAtATime(() => this.start());
    void this.getCourseAvailabilities();
  }

  protected onChange(id: string): void {
    this.selected.set(this.intakes().find(({ courseAvailabilityId }) => courseAvailabilityId === id));
    local.set('selectedIntakeId', id);
  }

  protected backbtn(): void {
    local.remove('selectedIntakeId');
    this.analytics.track(intakeLeft(this.reportedCourse()));
    this.stepBack.go();
  }

  protected async getCourseAvailabilities(): Promise<void> {
    const isNewest = this.loads.start();
    const query = this.query();
    const { courseId, isInbox } = query;
    if (courseId !== this.loadedCourseId) {
      this.course.set(storedCourseFor(query));
      this.intakes.set([]);
      this.selected.set(undefined);
    }
    try {
      const [course, intakes] = await this.overlay.during(() =>
        Promise.all([
          courseId === this.loadedCourseId ? this.course() : this.courseDetailService.course(query),
          this.courseDetailService.getCourseAvailabilityApi(courseId),
        ]),
      );
      if (!course.courseTitle) throw new ExpectedFailure('Nothing names the course');
      if (!isNewest()) return;
      const isFromInbox = isInbox === 'Y';
      const stored = isFromInbox ? null : local.get('intakeAvailabilityId');
      const before = this.selected()?.courseAvailabilityId ?? stored;
      const intake = preselectedIntake(intakes, before, isFromInbox);
      this.loadedCourseId = courseId;
      this.course.set(course);
      this.intakes.set(intakes);
      this.selected.set(intake);
      this.failed.set(null);
      if (intake && isFromInbox) local.set('selectedIntakeId', intake.courseAvailabilityId);
    } catch (error) {
      reportFailure('Loading the intakes', error);
      if (isNewest()) this.failed.set('loading');
    }
  }

  private async start(): Promise<void> {
    const intake = this.selected();
    if (!intake || !this.canGoOn()) return;
    local.set('customStudyplanDate', studyPlanDate(intake.intakeDescription));
    local.set('courseData', JSON.stringify(this.course()));
    local.set('intakeAvailabilityId', intake.courseAvailabilityId);
    this.analytics.track(intakeChosen(this.reportedCourse()));
    const visit = this.goToGenericForm;
    try {
      await this.overlay.during(() => this.openForm(intake));
    } catch (error) {
      reportFailure('Creating the application', error);
      // The application may exist although the response was lost; the intake then no longer asks for one.
      await this.getCourseAvailabilities();
      if (visit === this.goToGenericForm) this.failed.update((failed) => failed ?? 'creating');
    }
  }

  private async openForm(intake: CourseAvailability): Promise<void> {
    const { courseTitle, institutionName } = this.course();
    const { courseAvailabilityId } = intake;
    const hasLeft = watchPage(this.router, this.destroyRef);
    const visit = this.goToGenericForm;
    const applicationId =
      intake.isUserCanCreateApplication === 'Yes'
        ? await this.courseDetailService.createSamApplication(courseAvailabilityId, courseTitle ?? '')
        : intake.applicationId || this.query().applicationId;
    // Android's Back can leave the page while the application is being created.
    if ((await hasLeft()) || visit !== this.goToGenericForm) return;
    const queryParams: SamGenericFormQuery & SamIntakeQuery = {
      ...this.query(),
      isInbox: undefined,
      institutionName,
      courseName: courseTitle,
      intakeYear: courseAvailabilityId,
      inTakeDesc: intake.intakeDescription,
      intakeLocation: intake.campusName,
      applicationId,
    };
    await this.router.navigate([applyPaths.leadForm], { queryParams });
  }

  private reportedCourse(): ReportedCourse {
    return {
      uvoCourseId: this.courseId(),
      uvoCourseName: this.course().courseTitle,
      campusName: this.intakes()[0]?.campusName,
      courseAvailabilityId: this.query().opportunity_id,
    };
  }
}
