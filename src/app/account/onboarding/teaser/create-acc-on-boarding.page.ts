/*
 * Presents the courses that match the onboarding answers in a slider, above a button that leads to
 * sign-up. Two independent tasks start on init: search() sends the preferences from the navigation
 * state to the backend, and nameCountries() reads the stored ones for the heading. Each fills its
 * own signal, so either may finish first. Without a usable result, found stays null and the
 * template shows a teaser text instead of the slider.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { Router, type Routes } from '@angular/router';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { OnBoardingService } from '@app/core/api/onboarding/on-boarding.service';
import { allDestinations } from '@app/core/student/preferences/study-preferences';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { UiUtilService } from '@app/core/ui-util.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { AppLife } from '@app/platform/app-life';
import { InstitutionLogo } from '@app/ui/institution-logo';
import { PopupHeader } from '@app/ui/popup-header';
import { Slider } from '@app/ui/slider';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { OnboardingSearchAnswer } from '@wire/onboarding';
import type { UserPreferences } from '@wire/preferences';
import type { SwiperOptions } from 'swiper/types';
import { TermsFooter } from '../../fields/terms-footer';
import { countryList, courseCount } from './result-line';

/** Higher than every other Back button handler. */
const BACK_PRIORITY = 9999;

/** Shows a student without an account which courses match the onboarding answers. No screen of the app leads here. */
@Component({
  selector: 'app-create-acc-on-boarding',
  imports: [InstitutionLogo, IonButton, IonContent, PopupHeader, Slider, TermsFooter, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header
      [title]="'registerPage.title' | translate"
      closeLabel="Back"
      icon="arrow-back"
      (closed)="location.back()"
    />
    <ion-content>
      <div class="page">
        @if (found(); as found) {
          <h1>
            {{ 'registerPage.weFound' | translate }} {{ courseCount(found.total_course) }}
            {{ 'registerPage.willInterest' | translate }} {{ countriesString() }}
          </h1>
          <uvo-slider [options]="applicationSlideOpts">
            @for (course of found.courses; track $index) {
              <div class="swiper-slide uvo-card">
                <uvo-institution-logo [src]="course.institutionLogoUrl" [name]="course.institutionName" />
                <h2>{{ course.uvoCourseTitle }}</h2>
                <p>{{ course.institutionName }}</p>
              </div>
            }
          </uvo-slider>
        } @else {
          <h1>{{ 'registerPage.noResultsTeaser' | translate }}</h1>
        }
        <h2>{{ 'registerPage.createUniversity' | translate }}</h2>
        <ion-button (click)="gotoCreateAccount()">Sign up with your email</ion-button>
        <app-terms-footer />
        <img src="assets/logo.svg" alt="" width="36" height="36" />
      </div>
    </ion-content>
  `,
  styles: `
    .page {
      display: flex;
      flex-direction: column;
      gap: var(--uvo-space-4);
      min-height: 100%;
      padding: var(--uvo-space-5) var(--uvo-gutter);
    }
    uvo-slider {
      margin: 0 calc(-1 * var(--uvo-gutter));
      padding: var(--uvo-space-1) 0 var(--uvo-space-2);
    }
    .swiper-slide {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-content: start;
      height: auto;
      gap: var(--uvo-space-2);
      width: 85%;
      padding: var(--uvo-space-4);
    }
    .swiper-slide h2 {
      font: var(--uvo-text-card);
    }
    p {
      font: var(--uvo-text-small);
      color: var(--uvo-ink-2);
    }
    img {
      align-self: center;
    }
  `,
})
export class CreateAccOnBoardingPage implements OnInit {
  private readonly onBoardingService = inject(OnBoardingService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly storage = inject(KeyValueStorage);
  private readonly appLife = inject(AppLife);
  private readonly router = inject(Router);
  protected readonly location = inject(Location);

  /**
   * Templates reach only members of the class, so the imported function is made available as a
   * field.
   */
  protected readonly courseCount = courseCount;
  /**
   * Set only when at least one course has arrived, so the template never shows a slider without
   * slides.
   */
  protected readonly found = signal<OnboardingSearchAnswer['onboarding_search_results'] | null>(null);
  /**
   * Empty until the stored preferences have been read; the heading may appear before that without
   * the names.
   */
  protected readonly countriesString = signal('');
  /**
   * With "auto", the width of a slide comes from the styles, here 85%, so that its neighbours can
   * show at the edges. The slider goes on by itself even after the student has swiped, because
   * disableOnInteraction is false.
   */
  protected readonly applicationSlideOpts: SwiperOptions = {
    slidesPerView: 'auto',
    centeredSlides: true,
    spaceBetween: 10,
    preventClicks: false,
    autoplay: { disableOnInteraction: false },
  };
  /**
   * Kept between entering and leaving the page, to unregister the handler that blocks the Back
   * button.
   */
  private freeBackButton?: () => void;

  ngOnInit(): void {
    // Neither task is awaited, so a slow search doesn't hold up the country names.
    void this.search();
    void this.nameCountries();
  }

  /** The Back button does nothing here. */
  ionViewWillEnter(): void {
    // The empty handler takes the event so that handlers of lower priority don't get it. The arrow
    // in the header still works, because it calls location.back() directly.
    this.freeBackButton = this.appLife.onBackButton(BACK_PRIORITY, () => undefined);
  }

  ionViewWillLeave(): void {
    // Ionic can keep a page alive after it has been left, so without this call the handler could
    // go on blocking the Back button elsewhere.
    this.freeBackButton?.();
  }

  protected gotoCreateAccount(): void {
    void this.router.navigateByUrl('/create-account');
  }

  private async search(): Promise<void> {
    // Holds what the navigation to this page passed as its state. If there was none, the fallback
    // leaves dataForRecommEngine undefined and the request is sent without preferences.
    const { dataForRecommEngine } = (this.location.getState() ?? {}) as {
      dataForRecommEngine?: UserPreferences;
    };
    // Awaited before the request, so hideLoader() in the finally block can't run until
    // showLoader() has settled.
    await this.uiUtil.showLoader();
    try {
      const request = this.onBoardingService.getOnBoardingSearchResults({
        onboarding: dataForRecommEngine,
        ...this.getUDIDService.snakeIds(),
        onlyUserPreferrenceUpdate: 'False',
      });
      const answer = await answerOf(request);
      // The status is read from the body of the answer. A code other than 200 counts as no result
      // and is not reported as a failure.
      const results = answer?.status_code === 200 ? answer.onboarding_search_results : null;
      // The total may be larger than the number of courses delivered. If it is missing, that
      // number takes its place: three courses without a total count as 3, while a total of 120 is
      // kept.
      if (results?.courses?.length)
        this.found.set({ ...results, total_course: results.total_course ?? results.courses.length });
    } catch (error) {
      reportFailure('Loading the onboarding results', error);
    } finally {
      await this.uiUtil.hideLoader();
    }
  }

  private async nameCountries(): Promise<void> {
    // Reads storage, not the navigation state that search() uses. The questionnaire stores the
    // preferences under this key before it navigates.
    const destinations = allDestinations(await this.storage.get('UserPreferences'));
    this.countriesString.set(countryList(destinations.map(({ country_name }) => country_name)));
  }
}

export const CreateAccOnBoardingPageModule: Routes = [{ path: '', component: CreateAccOnBoardingPage }];
