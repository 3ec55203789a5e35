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
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { samCourseFields } from '@app/core/api/courses/course-actions';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { OipService } from '@app/core/api/offers/oip.service';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths, routeTo } from '@app/core/base/routing/paths';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local, session } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { AnalyticsService, type Tracked } from '@app/core/tracking/analytics/analytics.service';
import { academicGap, needsUpdate } from '@app/courses/public/offer-rules';
import { SunObject } from '@app/ui/sun-object';
import { ClosableNote } from '@app/ui/closable-note';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import type { MatchedCourse } from '@wire/quick-match';
import { MatchPoll } from './match-poll';
import { type CardAction, hasOffer, isEligible } from './match-state';
import { MatchedCourseComponent } from './matched-course.component';
import { NoMatchComponent } from './no-match.component';
import { decisionReports, listReports, type ReportedStudent } from './reports';

/** The courses that the backend has matched to the student's qualifications; it fills while the matching runs. */
@Component({
  selector: 'app-zipway-course-list',
  imports: [
    ClosableNote,
    IonButton,
    IonSpinner,
    LoadFailedComponent,
    MatchedCourseComponent,
    NoMatchComponent,
    SunObject,
    TranslatePipe,
  ],
  providers: [MatchPoll],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './zipway-course-list.component.html',
  styleUrl: './zipway-course-list.component.css',
})
export class ZipwayCourseListComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly storage = inject(KeyValueStorage);
  private readonly analytics = inject(AnalyticsService);
  private readonly oipService = inject(OipService);
  private readonly router = inject(Router);
  private readonly shortlist = inject(Shortlist);
  protected readonly poll = inject(MatchPoll);

  protected readonly ftOipCourses = computed(() => this.poll.state().courses.filter(hasOffer));
  protected readonly ftOipEligibleCourses = computed(() => this.poll.state().courses.filter(isEligible));
  protected readonly popupState = signal(session.get('infoPopUpZipway') !== 'false');
  private student: ReportedStudent = { userId: '', studyLevel: '', studyLevelId: '' };
  private qualificationStatus = '';

  protected readonly act = oneAtATime(async (action: CardAction, course: MatchedCourse) => {
    if (action === 'viewOffer') await this.navigateToInbox(course);
    else if (action === 'getOffer') await this.preOipCheck(course);
  });

  ngOnInit(): void {
    void this.start();
  }

  protected closePopup(): void {
    session.set('infoPopUpZipway', 'false');
    this.popupState.set(false);
  }

  protected gotoCoursesDetailPage(course: MatchedCourse): void {
    const { uvoCourseTitle, institutionName, uvoInstitutionId, algorithmName, recommendedPosition } = course;
    const queryParams = {
      listId: '',
      listTypeId: '',
      isShortList: this.shortlist.has(course),
      uvoCourseTitle,
      institutionName,
      uvoInstitutionId,
      previousPage: this.componentData().moduleType,
      algorithmName,
      recommendedPosition,
      ...samCourseFields(course, local.get('samEnabledCountry')),
    };
    void this.router.navigate(routeTo.course(course), { queryParams });
  }

  private async start(): Promise<void> {
    const settings = await this.storage.get('zipwayAttributes');
    const level = (await this.storage.get('UserPreferences'))?.preferredStudyLevel?.[0];
    this.student = {
      userId: local.get('student_uuid') ?? '',
      studyLevel: level?.study_level_name ?? '',
      studyLevelId: level?.study_level_id ?? '',
    };
    if (!isBlankOrNull(settings)) {
      this.qualificationStatus = settings.qualificationStatus ?? '';
      this.poll.start(this.componentData(), settings);
    }
    this.report(listReports(this.student));
  }

  private navigateToInbox({ oipId, uvoCourseId, oipEngineStatus }: MatchedCourse): Promise<boolean> {
    const queryParams = { oipId, courseId: uvoCourseId, oipStatus: oipEngineStatus };
    return this.router.navigate([paths.offerMessage], { queryParams });
  }

  private async preOipCheck(course: MatchedCourse): Promise<void> {
    // The detailed form reads this also when the academic questions come first.
    local.set('zipwayOpportunityDetails', JSON.stringify(course.opportunityDetails ?? null));
    const gap = academicGap(local.readJson('formInpayjson'));
    const facts = {
      level: course.studyLevel,
      country: local.get('preOipCountryCode'),
      preferred: this.student.studyLevel,
      live: local.get('pg_backlog_live'),
      gap,
    };
    if (!gap || !needsUpdate(facts)) return this.navigateToOipDetailForm(course);
    const { pageName } = this.componentData();
    await this.oipService.showAlertQues(course, this.qualificationStatus, 'oip-detail-form', gap, pageName);
  }

  private async navigateToOipDetailForm(course: MatchedCourse): Promise<void> {
    const { institutionName, studyLevel, countryCode, countryName, opportunityId } = course;
    const queryParams = {
      page_name: this.componentData().pageName,
      form_type: this.qualificationStatus,
      institution_id: course.uvoInstitutionId,
      course_id: course.uvoCourseId,
      institutionName,
      courseName: course.uvoCourseTitle,
      isAdviserFlag: course.isAdvertiserFlag,
      studyLevel,
      countryCode,
      countryName,
      opportunityId,
    };
    this.report(decisionReports(course, this.student));
    await this.router.navigate([paths.offerDetailForm], { queryParams, replaceUrl: true });
  }

  private report(reports: Tracked[]): void {
    for (const one of reports) this.analytics.track(one);
  }
}
