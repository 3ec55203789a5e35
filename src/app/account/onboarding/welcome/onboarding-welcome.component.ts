import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { OnboardingAnswers } from '@app/core/api/onboarding/onboarding-answers';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { AdjustService } from '@app/core/tracking/attribution/adjust.service';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { local } from '@app/core/base/storage/text-store';
import { UtilityService } from '@app/core/utility.service';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { Opening } from '@app/ui/opening';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { AmbassadorCtaClickStreamEvent, SourcePageClickStreamEvent } from '@wire/click-stream';

const { event_name, category, screen } = AnalyticsConstants;
const FORM = 'Post Registration Enquiry Form';

/** Offers a new student a talk with a counsellor, or courses. */
@Component({
  selector: 'app-onboarding-welcome',
  imports: [IonButton, IonContent, Opening, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-content class="uvo-reading">
      @if (isBackFromForm()) {
        <uvo-opening picture="assets/images/slide-6.svg">
          <h1>{{ 'onboardingWelcome.thankYouDesc' | translate }}</h1>
          <p>{{ 'onboardingWelcome.courseDesc' | translate }}</p>
          <ion-button (click)="showCourses('Take me there')">
            {{ 'onboardingWelcome.takeMeText' | translate }}
          </ion-button>
          <ion-button class="uvo-secondary" (click)="goHome()">
            {{ 'onboardingWelcome.allCourses' | translate }}
          </ion-button>
        </uvo-opening>
      } @else {
        <uvo-opening picture="assets/images/slide-5.svg">
          <h1>{{ 'onboardingWelcome.talkText' | translate }}</h1>
          <p>{{ 'onboardingWelcome.counsellorDesc' | translate }}</p>
          <ion-button (click)="talk()">
            {{ 'onboardingWelcome.yesTakeMeText' | translate }}
          </ion-button>
          <ion-button class="uvo-secondary" (click)="showCourses('No,show me all courses')">
            {{ 'onboardingWelcome.noShowMeText' | translate }}
          </ion-button>
        </uvo-opening>
      }
    </ion-content>
  `,
  styles: `
    p {
      margin-bottom: var(--uvo-space-3);
      color: var(--uvo-ink-2);
    }
  `,
})
export class OnboardingWelcomeComponent implements OnInit {
  /** "true" after the enquiry form. */
  readonly fromEnquire = input<string>();

  private readonly onboardingAnswers = inject(OnboardingAnswers);
  private readonly utilityService = inject(UtilityService);
  private readonly adjustService = inject(AdjustService);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  protected readonly isBackFromForm = computed(() => this.fromEnquire() === 'true');

  async ngOnInit(): Promise<void> {
    void this.onboardingAnswers.send();
    // The flags of a student who has just signed in may still be loading.
    await this.analytics.getFunctionalUserAttributes();
    if (local.get('email_verification') === 'on') void this.utilityService.sendVerificationLink();
  }

  /** Only a student whom the counsellor can reach goes on to the form. */
  protected readonly talk = oneAtATime(async () => {
    const result = await this.utilityService.checkMobileEmailVerified('Welcome-Onboard');
    if (result !== 'emailNotVerified') await this.openForm();
  });

  protected async showCourses(CTATitle: string): Promise<void> {
    this.reportChoice(event_name.onboard_show_courses, CTATitle);
    await this.router.navigateByUrl('/on-boarding-user-demo');
  }

  protected async goHome(): Promise<void> {
    this.reportChoice(event_name.onboard_show_courses, 'No,show me all courses');
    await this.adjustService.homeNavigation();
  }

  private async openForm(): Promise<void> {
    this.reportChoice(event_name.onboard_needrecommendation, 'Take_me_there');
    const opened = openEnquiry(this.router, 'not_new_enquiry_page', { queryParams: { pageType: 'onBoard' } });
    const record: AmbassadorCtaClickStreamEvent = {
      CTATitle: 'Enquiry',
      functionalityName: FORM,
      actionType: 'Engagement',
      pageName: 'Get expert advise screen',
    };
    void this.analytics.eventLogInMP(record, screen.onBoarding, ClickStreamEventTypes.PageViewed);
    await opened;
  }

  private reportChoice(event: string, CTATitle: string): void {
    const record: SourcePageClickStreamEvent = {
      CTATitle,
      functionalityName: FORM,
      actionType: 'Interaction',
      ...(this.isBackFromForm()
        ? { pageName: 'Thanks - Enquiry pop up screen', sourcePageName: 'Phone Number Verification Screen' }
        : { pageName: '“Let’s Talk” Enquiry Pop Up screen' }),
    };
    this.analytics.track({
      firebase: [event, { Category: category.onBoard, pageName: screen.Onboard }],
      clickStream: [record, screen.onBoarding, ClickStreamEventTypes.ButtonClicked],
    });
  }
}
