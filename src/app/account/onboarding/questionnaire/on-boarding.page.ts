/*
 * Loads the onboarding questions, leads the student through them slide by slide, and stores the
 * resulting preferences. The answers live in a Questionnaire that UnsentInput holds under a key,
 * so a later visit resumes at the slide where the student left. On init the page either loads the
 * slides or, if the kept object has them, only reports the slide in view. next() reports an answer
 * before it moves on, because the report reads the current slide. After the last slide, finish()
 * writes to storage first and then navigates to login or sign-up.
 */
import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router, type Routes } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { UnsentInput } from '@app/core/base/forms/unsent-input';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { OnBoardingService } from '@app/core/api/onboarding/on-boarding.service';
import { QualificationCountry } from '@app/core/student/preferences/qualification-country';
import { noPreferences } from '@app/core/student/preferences/study-preferences';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { AppLife, PAGE_BACK_PRIORITY } from '@app/platform/app-life';
import { ChipGroup, type Choice } from '@app/ui/chip-group';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { OnboardingOption, OnboardingQuestion } from '@wire/onboarding';
import { CountryQuestion } from './country-question.component';
import { Questionnaire } from './questionnaire';
import { idOf, slidesOf } from './questions';
import { answerReport, preferenceSummaries, slideScreens } from './reports';
import { SubjectQuestion } from './subject-question.component';

const { screen } = AnalyticsConstants;
/**
 * Indexed by the position of the slide, not by its kind: the slide at index 0 gets startTitle1. A
 * fifth slide has no entry here, and title() then gives an empty string.
 */
const TITLES = ['startTitle1', 'startTitle2', 'startTitle3', 'startTitle4'];

/** Asks a new student where and what to study. The questions, their order and their options are the backend's. */
@Component({
  selector: 'app-on-boarding',
  imports: [
    ChipGroup,
    CountryQuestion,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    PopupHeader,
    SubjectQuestion,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './on-boarding.page.html',
  styleUrl: './on-boarding.page.css',
})
export class OnBoardingPage implements OnInit {
  /** "no": the student has a record already but has never signed in on the app. */
  readonly mobileLastLoginDate = input<string>();
  readonly isSocialUser = input<string>();

  private readonly onBoardingService = inject(OnBoardingService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly storage = inject(KeyValueStorage);
  private readonly country = inject(QualificationCountry);
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly appLife = inject(AppLife);
  private readonly destroyed = inject(DestroyRef);

  private readonly content = viewChild.required(IonContent);
  private readonly unsent = inject(UnsentInput).of<Questionnaire>('onboarding');
  /** Goes on where the student left it, until they have signed up. */
  protected readonly questionnaire = this.unsent.get('answers') ?? new Questionnaire();
  /**
   * True after a load that threw or brought no slides. load() clears it at the start, so a further
   * attempt begins without the failure.
   */
  protected readonly failed = signal(false);
  protected readonly title = computed(() => {
    const title = TITLES[this.questionnaire.current()];
    return title ? `onboardPage.${title}` : '';
  });
  /** The summaries last reported, by property. */
  private readonly reported: Record<string, string> = {};
  /**
   * Unregisters the Back button handler. Set when the page comes into view, called when it leaves.
   */
  private freeBackButton?: () => void;

  ngOnInit(): void {
    this.analytics.track({ screen: [screen.Onboard, screen.onBoarding] });
    // Stores the questionnaire under the key that the field initialiser reads, so that the next
    // visit finds a newly created one too.
    this.unsent.set('answers', this.questionnaire);
    // A resumed questionnaire must not go through load(), which replaces the slides and returns to
    // index 0.
    if (this.questionnaire.slides().length) this.reportSlide();
    else void this.load();
  }

  protected async load(): Promise<void> {
    this.failed.set(false);
    // Not awaited, so the request doesn't wait for the loader. The finally block hides it after
    // success and failure alike.
    void this.uiUtil.showLoader();
    try {
      const { student_uuid, email, device_uuid, cognito_uuid } = this.getUDIDService.getUuids();
      const questions = this.onBoardingService.getOnBoardingQuestions({
        studentuuid: student_uuid,
        country: await this.storage.get('countryCode'),
        website: 'Orlix APP',
        score: 1,
        email,
        deviceuuid: device_uuid,
        cognitouuid: cognito_uuid,
      });
      // Going back cancels the request.
      const answer = await answerOf(questions.pipe(takeUntilDestroyed(this.destroyed)));
      const slides = slidesOf(answer);
      // slidesOf() turns a null answer, or one without items, into an empty list. Throwing here
      // sends that case to the catch block, so the student gets the failed state and not a
      // questionnaire without slides.
      if (!slides.length) throw new ExpectedFailure('The response has no questions');
      this.questionnaire.slides.set(slides);
      // Has to follow slides.set(): enter() reports the slide in view, and before that call there
      // is none.
      this.enter(0);
    } catch (error) {
      reportFailure('Loading the onboarding questions', error);
      this.failed.set(true);
    } finally {
      await this.uiUtil.hideLoader();
    }
  }

  /**
   * Ionic calls this each time the page comes into view, not just once. A page that stays in the
   * navigation stack would keep answering the Back button if the handler were not released on
   * leaving.
   */
  ionViewWillEnter(): void {
    this.freeBackButton = this.appLife.onBackButton(PAGE_BACK_PRIORITY, () => this.back());
  }

  ionViewWillLeave(): void {
    this.freeBackButton?.();
  }

  /**
   * The ids come from idOf(), with which Questionnaire.options() finds the chosen options again,
   * so both must use the same function. Only destinations get a flag, taken from the option's
   * value, such as "CA".
   */
  protected choices({ mappingField, options }: OnboardingQuestion): Choice[] {
    const isDestination = mappingField === 'preferredCountryCode';
    return options.map((option) => ({
      id: idOf(option),
      text: option.option_desc,
      flag: isDestination ? option.option_value : undefined,
    }));
  }

  protected readonly next = oneAtATime(async () => {
    const { slide, isAnswered, isLast, current } = this.questionnaire;
    // Each question on the slide needs a choice: a study slide with a year but no level stops
    // here.
    if (!isAnswered()) return;
    // Must run before enter(), which changes the slide that answerReport() reads.
    this.report();
    const [question] = slide()?.questions ?? [];
    if (slide()?.kind === 'country' && question) await this.keepCountry(this.questionnaire.options(question));
    // Depends on the answers, not only on the index. With a country slide to come, "Foundation" on
    // the study slide finishes here, while "Postgraduate" goes on to that slide.
    if (isLast()) await this.finish();
    else this.enter(current() + 1);
  });

  /**
   * Goes back one slide and keeps the answers; at index 0 it leaves the page.
   */
  protected back(): void {
    const index = this.questionnaire.current();
    if (index) this.enter(index - 1);
    else this.location.back();
  }

  /**
   * Sets the index first, since reportSlide() derives the slide from it.
   */
  private enter(index: number): void {
    this.questionnaire.current.set(index);
    this.reportSlide();
    // Without this, a new slide could open at the scroll position of the one before. 50 is the
    // duration in milliseconds.
    void this.content().scrollToTop(50);
  }

  /**
   * The country slide has no entry in slideScreens, so uxcamScreen is undefined for it.
   */
  private reportSlide(): void {
    const kind = this.questionnaire.slide()?.kind;
    this.analytics.track({ uxcamScreen: kind && slideScreens[kind] });
  }

  private report(): void {
    this.analytics.track(answerReport(this.questionnaire));
    for (const [property, parameter, value] of preferenceSummaries(this.questionnaire.preferences())) {
      // Going back and on again without a change sends nothing twice. A property not yet reported
      // counts as empty, so an unanswered question is skipped, but a value that becomes empty
      // later is sent.
      if (value === (this.reported[property] ?? '')) continue;
      this.reported[property] = value;
      this.analytics.uxCamUserProperty(property, value);
      this.analytics.uxCamEventLogging(property, { [parameter]: value });
    }
  }

  /**
   * Takes the first of the chosen options and ignores further ones; with none, nothing is stored.
   */
  private async keepCountry([country]: OnboardingOption[]): Promise<void> {
    if (!country) return;
    const { option_value: issuedCountry_id, option_desc: issuedCountry_name } = country;
    await this.country.keep({ issuedCountry_id, issuedCountry_name, onboardingResultFlag: true });
  }

  private async finish(): Promise<void> {
    // The answers replace the defaults field by field, without merging lists. A field whose
    // question was not among the slides keeps its default.
    const dataForRecommEngine = { ...noPreferences(), ...this.questionnaire.preferences() };
    await this.storage.set('UserPreferences', dataForRecommEngine);
    await this.storage.remove('preferencesUnread');
    // Students with a record go to login with their details in the query. The others go to
    // sign-up, with the preferences in the navigation state instead of the address.
    if (this.mobileLastLoginDate() === 'no') {
      const queryParams = {
        email: local.get('displayUid'),
        mobileLastLoginDate: 'no',
        isSocialUser: this.isSocialUser(),
      };
      await this.router.navigate(['/login'], { queryParams });
    } else await this.router.navigate(['/create-account'], { state: { dataForRecommEngine } });
  }
}

export const OnBoardingPageModule: Routes = [{ path: '', component: OnBoardingPage }];
