/*
 * Shows a new student recommended courses page by page and sends each swipe to the backend. The
 * first page is requested on init; its answer goes into `page` and its courses into `courses`,
 * from which the heading and the deck's page data are derived. The deck shares `courses` through a
 * two-way binding, so swiped cards vanish from it here too, and it emits each choice and the
 * answer to whether more courses are wanted. That answer leads either to the next page or to the
 * home page.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router, type Routes } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { shortlistRequest } from '@app/core/api/courses/course-actions';
import { InstitutionPageService } from '@app/core/api/courses/institution-page.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { UiUtilService } from '@app/core/ui-util.service';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { paths } from '@app/core/base/routing/paths';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import type { OnboardingCoursesAnswer, RecommendedCourse } from '@wire/onboarding';
import { close } from 'ionicons/icons';
import { deckHeading } from './deck-heading';
import { OnboradingCoursesService } from './onborading-courses.service';
import { type DeckPage, type SwipeChoice, SwipeUiComponent } from './swipe-ui.component';

const { event_name, category, screen, uxCamScreen } = AnalyticsConstants;
/**
 * Shared by the reports of a choice and of the show-more answer.
 */
const ABOUT = { Category: category.courseRecommendation, Label: '' };

/** The courses that the backend recommends to a new student, a page at a time, to be shortlisted or dismissed. */
@Component({
  selector: 'app-on-boarding-new',
  imports: [Icon, IonButton, IonContent, IonHeader, LoadFailedComponent, SwipeUiComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-header>
      <div class="uvo-band">
        @if (heading(); as text) {
          <h1>{{ text }}</h1>
        }
      </div>
    </ion-header>
    <ion-content>
      <div class="page">
        @if (failed()) {
          <app-load-failed brief (retried)="loadNextPage()" />
        }
        <app-swipe-ui
          [(cards)]="courses"
          [pageData]="pageData()"
          (choiceMade)="logChoice($event)"
          (showMoreCourses)="showMore($event)"
        />
        <ion-button class="uvo-text" (click)="goHome()">
          Skip this step <uvo-icon slot="end" [of]="icons.close" />
        </ion-button>
      </div>
    </ion-content>
  `,
  styles: `
    .page {
      display: grid;
      gap: var(--uvo-space-2);
      padding: var(--uvo-space-4) var(--uvo-gutter)
        calc(var(--uvo-space-4) + var(--ion-safe-area-bottom, 0px));
    }
  `,
})
export class OnBoardingNewPage implements OnInit {
  private readonly onboradingCoursesService = inject(OnboradingCoursesService);
  private readonly institutionPageService = inject(InstitutionPageService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);
  /**
   * Handed to takeUntilDestroyed explicitly, because loadNextPage also runs from event handlers,
   * outside the injection context in which it could find this by itself.
   */
  private readonly destroyed = inject(DestroyRef);

  /** The remaining courses of the last loaded page. */
  protected readonly courses = signal<readonly RecommendedCourse[]>([]);
  /**
   * While true, the template shows the failure message, whose retry calls loadNextPage.
   */
  protected readonly failed = signal(false);
  /**
   * The last answer that arrived, with the number under which it was requested. Null until the
   * first success, and left as it was by a failure, since the next page number is worked out from
   * it.
   */
  private readonly page = signal<(OnboardingCoursesAnswer & { pageNumber: number }) | null>(null);
  protected readonly pageData = computed<DeckPage | null>(() => {
    const page = this.page();
    return page && { pageNumber: page.pageNumber, totalPages: page.totalNumberOfPages };
  });
  /**
   * An empty `courses` counts as a used-up deck. The count comes from the answer, not from the
   * cards that are left: on page 1 of 3 with a pageCourseCount of 10, the heading still says "the
   * first 10 courses" after four swipes, and changes to "Well done!" once the tenth card is gone.
   * Before the first answer there is no heading.
   */
  protected readonly heading = computed(() => {
    const page = this.pageData();
    return (
      page && deckHeading({ ...page, count: this.page()?.pageCourseCount, isUsedUp: !this.courses().length })
    );
  });
  protected readonly icons = { close };

  ngOnInit(): void {
    void this.loadNextPage();
  }

  /** A failed choice is not retried: the course can be found elsewhere too. */
  protected async logChoice({ choice, payload }: SwipeChoice): Promise<void> {
    // Both ids belong to the list of the loaded page and accompany the choice; if the answer lacks
    // them, empty strings are sent.
    const { listId = '', listTypeId = '' } = this.page() ?? {};
    const request = shortlistRequest(
      this.getUDIDService.snakeIds(),
      payload,
      { listId, listTypeId },
      choice ? 'SHORTLIST' : 'DISLIKED',
    );
    // The choice is tracked only after the backend has answered with something. A blank answer
    // ends the method silently, without a report or a message.
    try {
      const answer = this.institutionPageService.addRemoveShortList(request);
      if (isBlankOrNull(await answerOf(answer))) return;
    } catch (error) {
      reportFailure('Saving the course choice', error);
      // Only a failed shortlisting is shown to the student, who would otherwise expect to find the
      // course there. A failed dismissal is just reported.
      if (choice) void this.uiUtil.showToastbyKey('commonPage.wentWrong');
      return;
    }
    // One call describes the same choice to three trackers. A missing currency or fee becomes an
    // empty string around the space, so that "undefined" never ends up in courseFees. The screen
    // name for UXCam is set for a shortlisted course only.
    this.analytics.track({
      firebase: [
        choice ? event_name.courseRecommendationShortlistAdd : event_name.courseRecommendationShortlistIgnore,
        ABOUT,
      ],
      clickStream: [
        {
          courseId: payload.uvoCourseId,
          courseAvailabilityID: payload.opportunityId,
          courseTitle: payload.uvoCourseTitle,
          courseFees: `${payload.currency ?? ''} ${payload.courseFee ?? ''}`,
        },
        screen.onBoarding,
        choice
          ? ClickStreamEventTypes.StudentCourseInterestExpressed
          : ClickStreamEventTypes.StudentCourseDisinterestExpressed,
      ],
      uxcamScreen: choice ? uxCamScreen.onBoardCourseCard : undefined,
      uxcam: [UxCamEvents.onboarding_course_card_swipe, { action: choice ? 'Shortlist' : 'Dislike' }],
    });
  }

  /**
   * Handles both answers at the end of a page. The answer is tracked before the load starts, so it
   * is recorded even if the next page then fails to arrive.
   */
  protected showMore(more: boolean): void {
    this.analytics.track({
      firebase: [
        more ? event_name.courseRecommendationShowMoreCourses : event_name.courseRecommendationImDone,
        ABOUT,
      ],
      clickStream: [
        { buttonClicked: more ? 'Show more' : 'I am done' },
        screen.onBoarding,
        more
          ? ClickStreamEventTypes.StudentCourseRecommendationsViewed
          : ClickStreamEventTypes.StudentCourseRecommendationsExited,
      ],
      uxcamScreen: uxCamScreen.onBoardCourseCard,
      uxcam: more ? UxCamEvents.onboarding_show_more_courses : UxCamEvents.onboarding_im_done,
    });
    if (more) void this.loadNextPage();
    else this.goHome();
  }

  /**
   * Reached from the skip button as well as from showMore when the student wants no more courses.
   */
  protected goHome(): void {
    this.analytics.track({
      uxcamScreen: uxCamScreen.onBoardDemo,
      uxcam: UxCamEvents.onboarding_skip_this_step,
    });
    void this.router.navigateByUrl(paths.home);
  }

  /** After a failure the next tap requests the same page again. */
  protected readonly loadNextPage = oneAtATime(async () => {
    // With nothing loaded this is 0 + 1 = 1; after page 1 it is 2. If page 2 fails, `page` still
    // holds number 1, so the retry computes 2 again.
    const pageNumber = (this.pageData()?.pageNumber ?? 0) + 1;
    // Removes the message of an earlier failure while the new attempt runs.
    this.failed.set(false);
    // Not awaited, so the request doesn't wait for the loader to appear. The finally block hides
    // it after success and failure alike.
    void this.uiUtil.showLoader();
    try {
      const request = {
        ...this.getUDIDService.snakeIds(),
        page_no: pageNumber,
        search_criteria: await this.storage.get('UserPreferences'),
      };
      // Going back cancels the request.
      const courses = this.onboradingCoursesService
        .getOnboardingCoursesList(request)
        .pipe(takeUntilDestroyed(this.destroyed));
      const answer = await answerOf(courses);
      // A blank answer is turned into an error so that it takes the same path as a failed request:
      // report, message and retry.
      if (isBlankOrNull(answer)) throw new ExpectedFailure('The response has no courses');
      // No await may come between this and the next statement: the heading reads both signals, and
      // a rendering in between would combine the new page number with the old, used-up deck.
      this.page.set({ ...answer, pageNumber });
      // An answer without a course list leaves an empty deck, which the heading treats as used up.
      this.courses.set(answer.courses ?? []);
    } catch (error) {
      reportFailure('Loading recommended courses', error);
      // The page loaded before and its remaining cards stay as they are.
      this.failed.set(true);
    } finally {
      await this.uiUtil.hideLoader();
    }
  });
}

/**
 * A route list, whatever the name suggests: the page sits at the empty path below the route that
 * loads it.
 */
export const OnBoardingNewPageModule: Routes = [{ path: '', component: OnBoardingNewPage }];
