import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { StudentDetails } from '@app/core/api/account/student-details';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { LatestResult } from '@app/core/base/async/latest-result';
import { toDayFirst } from '@app/core/base/dates/calendar-day';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { local } from '@app/core/base/storage/text-store';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { DatePickerService } from '@app/core/flows/date-picker/date-picker.service';
import { FirstName } from '@app/core/student/identity/first-name';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { PhoneInputComponent } from '@app/offer-course/public/contact/phone-input.component';
import { GATES, VerificationGate } from '@app/offer-course/public/contact/verification-gate';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { Choice } from '@app/ui/chip-group';
import { ErrorLine } from '@app/ui/error-line';
import { Icon } from '@app/ui/icon';
import { NextKey } from '@app/ui/next-key.directive';
import { SelectField } from '@app/ui/select-field';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import type { PersonalInformation } from '@wire/profile-cards';
import { calendarOutline } from 'ionicons/icons';
import { timer } from 'rxjs';
import { profileReports } from '../reports';
import { type ProfileChange, ProfileRequests } from '../requests/profile-requests';
import { PersonalDetailsForm } from './personal-details-form';

/** Long enough for the page to have come in and the fields to be drawn. */
const FOCUS_DELAY_MS = 1000;

/** The values of `tabToLoad` that open the form for editing. */
const EDITING_TABS: unknown[] = ['manage_accounts', 'update_phoneNumber'];

/** Name, date of birth, phone number and nationality, and the way to the account deletion. */
@Component({
  selector: 'app-personal-information',
  imports: [
    ErrorLine,
    Icon,
    IonButton,
    IonInput,
    LoadFailedComponent,
    NextKey,
    PhoneInputComponent,
    ReactiveFormsModule,
    SelectField,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './personal-information.component.html',
  styleUrl: './details-card.css',
})
export class PersonalInformationComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly requests = inject(ProfileRequests);
  private readonly record = inject(StudentDetails).record;
  private readonly gate = inject(VerificationGate);
  private readonly dateTimeService = inject(DatePickerService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly firstName = inject(FirstName);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly form = new PersonalDetailsForm();
  protected readonly nameFields = [
    { name: 'firstName', autocomplete: 'given-name' },
    { name: 'lastName', autocomplete: 'family-name' },
  ] as const;
  protected readonly content = new LatestResult('the personal details', () => this.load());
  protected readonly countriesList = signal<Choice[]>([]);
  protected readonly saving = signal(false);
  protected readonly calendarIcon = calendarOutline;
  protected readonly shownDob = computed(() => toDayFirst(this.form.dob(), '-'));
  /** A number that is only too short has no message: the student is probably still typing. */
  protected readonly showsPhoneError = computed(() => {
    const number = this.form.phone.number();
    const isTooLong = number.length > this.form.phone.limits().max;
    return isTooLong || /\D/.test(number) || this.form.phone.problem() === 'noDialCode';
  });
  private readonly tabToLoad: unknown = this.router.parseUrl(this.router.url).queryParams['tabToLoad'];

  ngOnInit(): void {
    void this.form.phone.load();
    void this.content.load();
    void this.loadAfterSaves();
  }

  protected async open(label: string): Promise<void> {
    if (!this.form.isEditable()) return;
    const picked = await this.dateTimeService.open({ label, value: this.form.dob() });
    if (picked) this.form.dob.set(picked);
  }

  /** The form locks at once, and opens again with what was typed whenever nothing was saved. */
  protected async submitForm(): Promise<void> {
    if (!this.form.isEditable() || !this.form.isValid()) return;
    const hasLeft = watchPage(this.router, this.destroyRef);
    this.form.setEditable(false);
    this.saving.set(true);
    const change = this.form.change();
    let save: Promise<void> | undefined;
    // Not only after "Done": the account has the new number already.
    const onVerified = () => {
      save = this.updateUserData(change);
      // Handled below, once the popup is closed.
      save.catch(() => undefined);
    };
    try {
      const send = () => save ?? this.updateUserData(change);
      const sent = await this.gate.send(this.form.phone, GATES.profile, { onVerified }, send);
      if (sent === false) this.form.setEditable(true);
      else if (!(await hasLeft())) this.returnToRewards();
    } catch (error) {
      reportFailure('Saving the personal details', error);
      this.form.setEditable(true);
      const notSaved = 'Your details weren’t saved. Please try again.';
      void this.uiUtil.showToastbyKey((await hasLeft()) ? notSaved : 'commonPage.wentWrong');
    } finally {
      this.saving.set(false);
    }
  }

  protected forgetMeClick(): void {
    this.analytics.track(profileReports.forgetMe);
    void this.router.navigateByUrl('/forget-me');
  }

  /** Another form that is still being sent may change what this one shows, such as the name. */
  private async loadAfterSaves(): Promise<void> {
    if (await this.record.settled()) await this.content.load();
  }

  private async load(): Promise<PersonalInformation> {
    const { countriesList = [] } = await this.requests.options('countriesList');
    this.countriesList.set(
      countriesList.map(({ country_code, country }) => ({ id: country_code, text: country })),
    );
    const { studentBaseInfo } = await this.requests.card(
      this.componentData(),
      'profile/personal-information',
    );
    if (!studentBaseInfo) throw new ExpectedFailure('The response has no personal details');
    if (this.destroyRef.destroyed) return studentBaseInfo;
    const hasUnsent = this.form.fill(studentBaseInfo);
    if (this.content.value()) return studentBaseInfo;
    this.form.setEditable(hasUnsent || EDITING_TABS.includes(this.tabToLoad));
    if (this.tabToLoad === 'update_phoneNumber') this.focusPhoneSoon();
    return studentBaseInfo;
  }

  private focusPhoneSoon(): void {
    timer(FOCUS_DELAY_MS)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        const field = this.element.querySelector<HTMLInputElement>('input[type=tel]');
        field?.scrollIntoView({ block: 'center' });
        field?.focus();
      });
  }

  private async updateUserData(change: ProfileChange): Promise<void> {
    const message = await this.requests.save(change);
    this.form.saved();
    local.set('UserFirstName', this.form.names.getRawValue().firstName);
    this.firstName.refresh();
    void this.uiUtil.showToast(message);
    this.analytics.track(profileReports.detailsSaved);
    this.uiUtil.isUserDetailsUpdated.next(true);
  }

  /** The rewards page sends students here to add a verified number. */
  private returnToRewards(): void {
    const { phone } = this.form;
    const cameFromRewards = this.tabToLoad === 'update_phoneNumber' && local.get('updateClicked') === 'true';
    if (!cameFromRewards || !phone.number() || !phone.account().verified) return;
    local.set('flagUpdatePhNo', 'false');
    local.set('updateClicked', 'false');
    void this.router.navigateByUrl(paths.rewards);
  }
}
