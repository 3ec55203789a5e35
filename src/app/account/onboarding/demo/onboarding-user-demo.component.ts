/*
 * Holds the state of an introduction with four slides that play by themselves, and opens the next
 * page when the student starts. Ionic's page events drive the state: entering goes back to the
 * first slide and marks the page as in view, and leaving clears that mark. The start button
 * reports the click to the analytics services before it navigates.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { Icon } from '@app/ui/icon';
import { Slider } from '@app/ui/slider';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { close } from 'ionicons/icons';
import type { SwiperOptions } from 'swiper/types';
import { DemoCards } from './demo-cards';

const { event_name, category, screen, uxCamScreen } = AnalyticsConstants;

/** Shows how the swipe cards work, and leads to them. */
@Component({
  selector: 'app-onboarding-user-demo',
  imports: [DemoCards, Icon, IonButton, IonContent, Slider],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './onboarding-user-demo.component.html',
  styleUrl: './onboarding-user-demo.component.css',
})
export class OnboardingUserDemoComponent {
  /** "true" after the enquiry form. */
  readonly fromEnquire = input<string>();

  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  /**
   * Undefined as long as no slider is rendered, which is why show does nothing then.
   */
  private readonly slider = viewChild(Slider);
  /**
   * Each slide rests for 3 seconds and takes 2 seconds to change, and the last leads back to the
   * first. Autoplay goes on after the student has swiped by hand.
   */
  protected readonly options: SwiperOptions = {
    loop: true,
    speed: 2000,
    autoplay: { delay: 3000, disableOnInteraction: false },
  };
  protected readonly slides = [0, 1, 2, 3];
  protected readonly current = signal(0);
  /** The page stays in the stack under the pages it opens; it must not animate there. */
  protected readonly isInView = signal(true);
  protected readonly icons = { close };

  /**
   * Runs on every entry, also on coming back from a page opened on top. The component is not built
   * again then, so a constructor or ngOnInit would not reset anything.
   */
  ionViewWillEnter(): void {
    this.current.set(0);
    this.isInView.set(true);
  }

  ionViewDidLeave(): void {
    // Waits until the transition is over, so the page does not change while it is still visible.
    this.isInView.set(false);
  }

  protected show(slide: number): void {
    this.slider()?.slideTo(slide);
  }

  protected start(): void {
    this.analytics.track({
      firebase: [
        event_name.course_recommendation_getstarted,
        { Category: category.courseRecommendation, Label: '' },
      ],
      uxcamScreen: uxCamScreen.onBoardAnimation,
      uxcam: UxCamEvents.onboarding_get_started,
      clickStream: [
        {},
        screen.courserecommendation,
        ClickStreamEventTypes.CourseRecommendationGetStartedClicked,
      ],
    });
    void this.router.navigateByUrl('/get-start');
  }
}
