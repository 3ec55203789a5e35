/*
 * Takes an e-mail address and routes the student by what the backend knows about it. `next`
 * validates the form, clears the data of a different earlier student, keeps the e-mail, and passes
 * the look-up result to nextScreen, which picks the path, its query parameters and possibly a
 * student id to keep. The form's state reaches the template through signals, and the slide images
 * are released in two stages after the page has entered.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { keepEmail, keepStudentId } from '@app/core/student/identity/student-id';
import { UnsentInput } from '@app/core/base/forms/unsent-input';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local, session } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { ErrorLine } from '@app/ui/error-line';
import { Icon } from '@app/ui/icon';
import { idle } from '@app/ui/idle';
import { Slider } from '@app/ui/slider';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { informationCircleOutline } from 'ionicons/icons';
import { map } from 'rxjs';
import type { SwiperOptions } from 'swiper/types';
import { emailCheck, storedEmail } from '../fields/email-check';
import { NoSpaces } from '../fields/no-spaces.directive';
import { pageOverlay } from '../page-overlay';
import { nextScreen } from './look-up';

const { screen, event_name, category, uxCamScreen, label } = AnalyticsConstants;

/** The first screen of a signed-out student: asks for the e-mail, looks it up and opens the matching screen. */
@Component({
  selector: 'app-question',
  imports: [
    ErrorLine,
    Icon,
    IonButton,
    IonContent,
    IonInput,
    NoSpaces,
    ReactiveFormsModule,
    Slider,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './question.component.html',
  styleUrl: './question.component.css',
})
export class QuestionComponent implements OnInit {
  private readonly signUpService = inject(SignUpService);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly storage = inject(KeyValueStorage);
  private readonly unsentInput = inject(UnsentInput);
  private readonly underOverlay = pageOverlay();
  private readonly router = inject(Router);

  /**
   * The numbers have a gap, so they are no positions; the length, 5, is what imagesDue ends up at.
   */
  protected readonly slides = [1, 3, 4, 5, 6];
  /**
   * A slow phone needs as long to draw an image as to build the form. So the first waits until the page has entered,
   * and those that are out of sight until the phone is idle.
   */
  protected readonly imagesDue = signal(0);
  protected readonly carousel: SwiperOptions = {
    loop: true,
    effect: 'cube',
    autoplay: { delay: 5000 },
    a11y: { enabled: false },
  };

  protected readonly form = new FormGroup({
    email: new FormControl('', { nonNullable: true, validators: emailCheck }),
  });
  /**
   * statusChanges emits nothing until the form first changes, so the initial value stands for the
   * untouched form.
   */
  protected readonly valid = toSignal(this.form.statusChanges.pipe(map((status) => status === 'VALID')), {
    initialValue: false,
  });
  /**
   * The control is non-nullable, so a reset puts back '' and this turns true again.
   */
  protected readonly empty = toSignal(this.form.controls.email.valueChanges.pipe(map((email) => !email)), {
    initialValue: true,
  });
  /**
   * Stays true after a failed look-up and returns to false only once the next screen has opened.
   */
  protected readonly submitted = signal(false);
  /**
   * Set by an attempt with an invalid form and cleared by the next edit.
   */
  protected readonly showError = signal(false);
  protected readonly icons = { informationCircleOutline };

  ngOnInit(): void {
    void this.analytics.eventLogInMP('', screen.onBoarding, ClickStreamEventTypes.PageViewed);
  }

  /**
   * Ionic calls this on each entry, also when the student comes back to a page that was kept. The
   * maximum then prevents a step backwards: the first time 0 becomes 1 and later 5, and on return
   * max(5, 1) leaves 5, so images already shown are not withdrawn.
   */
  ionViewDidEnter(): void {
    this.imagesDue.update((due) => Math.max(due, 1));
    void idle().then(() => this.imagesDue.set(this.slides.length));
  }

  protected changed(): void {
    this.showError.set(false);
    const { email } = this.form.controls;
    // ' ann ' becomes 'ann'. The comparison avoids writing to the control, and so emitting another
    // change, when there is nothing to trim.
    if (email.value !== email.value.trim()) email.setValue(email.value.trim());
  }

  protected readonly next = oneAtATime(async () => {
    this.submitted.set(true);
    // An invalid form stops here, before anything stored is touched or any request is sent.
    this.showError.set(this.form.invalid);
    if (this.form.invalid) return;
    const email = this.form.controls.email.value;
    // Case is ignored, so retyping the same address with other capitals keeps the earlier answers.
    // The clearing is awaited before keepEmail runs; the other way round it could remove what has
    // just been kept for the new student.
    if (email.toLowerCase() !== storedEmail().toLowerCase()) await this.forgetStudent();
    keepEmail(email);
    await this.underOverlay(async (hasLeft) => {
      try {
        const target = nextScreen(await this.signUpService.checkUserInCp(email), email);
        // The student may have left during the request. Then no id is kept, nothing is tracked and
        // no screen opens over the one they went to.
        if (await hasLeft()) return;
        // nextScreen gives no id for an unknown student or a deletion under way, so in those cases
        // none is stored.
        if (target.studentId) keepStudentId(target.studentId, email);
        this.report(target.path);
        // The form is emptied only after the navigation has finished. If that throws, the catch
        // block finds the e-mail still in place.
        await this.router.navigate([target.path], { queryParams: target.queryParams });
        this.form.reset();
        this.submitted.set(false);
      } catch (error) {
        // The e-mail stays, so that the student can try again.
        reportFailure('Looking up the e-mail', error);
        // The failure is reported either way, but the message appears only to a student who is
        // still here.
        if (!(await hasLeft())) void this.uiUtil.showToastbyKey('commonPage.wentWrong');
      }
    });
  });

  /** Another e-mail is another person: what the one before has answered, or what was looked up for them, isn't theirs. */
  private async forgetStudent(): Promise<void> {
    // Clears the unsent onboarding input first, then the student's values in the three stores. The
    // last store is asynchronous, and `next` waits for it before going on to the look-up.
    this.unsentInput.of('onboarding').clear();
    local.removeStudentValues();
    session.removeStudentValues();
    await this.storage.removeStudentValues();
  }

  /**
   * Tracks the two ordinary outcomes; the deletion screen matches neither condition and goes
   * untracked here.
   */
  private report(path: string): void {
    if (path === '/on-boarding') {
      this.analytics.track({ uxcamScreen: uxCamScreen.home, uxcam: UxCamEvents.find_your_perfect_course });
    }
    if (path === '/login') {
      this.analytics.track({
        firebase: [
          event_name.next,
          { Category: screen.Onboard, Label: label.next, pageName: category.onBoard },
        ],
        uxcamScreen: uxCamScreen.home,
        uxcam: UxCamEvents.next,
        clickStream: [{}, screen.Onboard, ClickStreamEventTypes.ButtonClicked],
      });
    }
  }
}
