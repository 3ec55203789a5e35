import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
  untracked,
} from '@angular/core';
import { Router } from '@angular/router';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { dropSent, UnsentInput } from '@app/core/base/forms/unsent-input';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { LONG_TOAST_MS, Toasts } from '@app/core/base/overlay/toasts';
import { StepBack } from '@app/core/base/routing/step-back';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { PhoneEntry } from '@app/offer-course/public/contact/phone-entry';
import { PhoneInputComponent } from '@app/offer-course/public/contact/phone-input.component';
import { GATES, VerificationGate } from '@app/offer-course/public/contact/verification-gate';
import { NextKey } from '@app/ui/next-key.directive';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { gateEvents } from '../gate-events';
import { ApplicationRequests } from '../application-requests';
import { ApplyNavigation, injectQuery, type SamSectionQuery } from '../apply-navigation';
import { isRepeatable } from '../groups';
import { labelOf } from '../questions';
import { sectionSaved } from '../reports';
import { sectionOf } from './section';
import { SectionFieldComponent } from './section-field.component';
import { isPhone, SectionForm } from './section-form';
import { entryName, SENT_AS, unsentSection } from './unsent-section';

const savedNames = () => local.readJson<string[]>('degreeOrDesignatonName') ?? [];

/** Any one section of the application, or one entry of a repeatable section. The backend defines the questions. */
@Component({
  selector: 'app-application-fill-in-personal-details',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    NextKey,
    PhoneInputComponent,
    PopupHeader,
    SectionFieldComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './application-fill-in-personal-details.component.html',
})
export class ApplicationFillInPersonalDetailsComponent {
  protected readonly requests = inject(ApplicationRequests);
  private readonly navigation = inject(ApplyNavigation);
  private readonly stepBack = inject(StepBack);
  private readonly gate = inject(VerificationGate);
  private readonly overlay = inject(SharedOverlay);
  private readonly toasts = inject(Toasts);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly unsentInput = inject(UnsentInput);
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly query = injectQuery<SamSectionQuery>();
  private readonly loads = new NewestOnly();
  /** It can't be sent again: not by a second tap during the page change, nor when the student returns to this page. */
  private saved?: SectionForm;

  protected readonly phone = new PhoneEntry();
  protected readonly form = signal<SectionForm | null>(null);
  protected readonly failed = signal(false);
  /** Without an overlay: the student may leave during a slow save. */
  protected readonly isSaving = signal(false);
  protected readonly title = computed(() => this.form()?.section().title ?? this.query().sectionName ?? '');
  protected readonly isPhone = isPhone;
  protected readonly labelOf = labelOf;

  protected readonly samApplicationSubmitForm = oneAtATime(async () => {
    const form = this.form();
    if (!form || form === this.saved) return;
    form.submitted.set(true);
    if (!form.isValid() || !this.isPhoneValid(form)) return this.showFirstProblem();
    const attempt = sectionSaved(this.query().sectionName ?? this.title(), form.section().groupId);
    this.analytics.track(attempt);
    const query = this.query();
    const hasLeft = watchPage(this.router, this.destroyRef);
    const unsent = unsentSection(this.unsentInput, query);
    const isNew = isRepeatable(form.section().groupId) && !query.index;
    // From now on, the form of a new entry waits when it is opened again.
    if (isNew && !unsent.has(SENT_AS)) unsent.set(SENT_AS, '');
    const sent = new Map(unsent);
    // Another section may open in this page before the form's turn comes.
    const phone = this.phone.number() && this.phone.stored();
    // Another form that is sent first may change what this one shows, such as the name.
    const isOutdated = this.requests.record.isSaving();
    void this.toasts.close();
    this.isSaving.set(true);
    try {
      const events = gateEvents(this.analytics, attempt);
      await this.gate.send(this.phone, GATES.applicationSection, events, async () => {
        if (isOutdated) form.section.set(sectionOf(await this.requests.form(query)) ?? form.section());
        if (isNew) await this.continueLostEntry(form, query);
        await this.save(form, phone);
        if (!isNew) return dropSent(unsent, sent);
        unsent.clear();
        // For the next entry, which may be opened before the list has loaded again.
        local.set('degreeOrDesignatonName', JSON.stringify([...savedNames(), form.entryName()]));
      });
    } catch (error) {
      reportFailure('Saving the section', error);
      void this.say(`“${form.section().title}” wasn’t saved. Please try again.`);
      return;
    } finally {
      this.isSaving.set(false);
    }
    if (this.saved !== form) return;
    if (await hasLeft()) return this.say(`“${form.section().title}” is saved`);
    local.remove('degreeOrDesignatonName');
    this.backButton();
  });

  constructor() {
    effect(() => {
      const query = this.query();
      untracked(() => void this.showsamApplication(query));
    });
  }

  ionViewWillEnter(): void {
    const form = this.form();
    if (form && form === this.saved) void this.showsamApplication(this.query());
  }

  protected backButton(): void {
    const groupId = this.form()?.section().groupId ?? Number(this.query().groupId);
    // The list of entries sends no group id, so it is unknown until the form has loaded.
    if (!groupId) this.stepBack.go();
    else if (isRepeatable(groupId)) this.navigation.toEntries({ ...this.query(), groupId: String(groupId) });
    else this.navigation.toSections();
  }

  protected readonly loadOptions = oneAtATime(async (cause?: 'choice' | 'search') => {
    const form = this.form();
    const missing = form?.missingOptions() ?? [];
    if (!form || !missing.length) return;
    const load = async () => {
      for (const { question, condition } of missing) {
        const options = await this.requests.options(this.query(), question, condition);
        if (options) form.setOptions(question, condition, options);
      }
    };
    try {
      // The overlay would take the focus from the field in which the student is typing.
      await (cause === 'search' ? load() : this.overlay.during(load));
    } catch (error) {
      reportFailure('Loading the options of a question', error);
    }
  });

  protected async showsamApplication(query: SamSectionQuery): Promise<void> {
    const isNewest = this.loads.start();
    const hasLeft = watchPage(this.router, this.destroyRef);
    this.form.set(null);
    this.failed.set(false);
    const settled = this.requests.record.settled();
    // A new entry that is still being sent must not be offered once more.
    const isAway =
      unsentSection(this.unsentInput, query).has(SENT_AS) && (await settled) && (await hasLeft());
    if (isNewest()) await this.overlay.during(() => this.load(query, isNewest), isAway);
    // Another save may have changed what this section shows, such as the name.
    if (await settled) await this.load(query, isNewest);
  }

  private async load(query: SamSectionQuery, isNewest: () => boolean): Promise<void> {
    try {
      const [definition] = await Promise.all([this.requests.form(query), this.phone.load()]);
      const section = sectionOf(definition);
      if (!section?.questions.some(({ label }) => label))
        throw new ExpectedFailure('The section has no questions');
      if (!isNewest() || this.destroyRef.destroyed) return;
      // What the student has entered since stays.
      const shown = this.form();
      if (shown) return shown.section.set(section);
      const context = {
        email: local.get('displayUid') ?? '',
        savedNames: savedNames(),
      };
      const unsent = unsentSection(this.unsentInput, query);
      const form = new SectionForm(signal(section), context, unsent);
      const phoneField = form.phoneField();
      this.phone.preset(phoneField?.value);
      this.phone.keepIn(phoneField ? unsent : new Map());
      if (phoneField && !this.phone.number()) this.phone.restoreAccountNumber();
      this.form.set(form);
      await this.loadOptions();
    } catch (error) {
      reportFailure('Loading the section', error);
      if (isNewest()) this.failed.set(true);
    }
  }

  private isPhoneValid(form: SectionForm): boolean {
    const [field, problem] = [form.phoneField(), this.phone.problem()];
    if (field && !this.phone.nationalCode().length) void this.phone.load();
    return !field || !problem || (problem === 'empty' && !field.question.mandatory);
  }

  private async save(form: SectionForm, phone: string): Promise<void> {
    const student = form.student(phone);
    const message = await this.requests.submit({ enquiry: student && { student } });
    if (message?.updateStudentInfo !== 'Success') throw new ExpectedFailure('The section was refused');
    this.saved = form;
  }

  /** A new entry that was sent before may have been saved, although the response was lost. */
  private async continueLostEntry(form: SectionForm, query: SamSectionQuery): Promise<void> {
    const unsent = unsentSection(this.unsentInput, query);
    const sentAs = unsent.get(SENT_AS);
    if (sentAs) {
      const entries = await this.requests.entries(query);
      if (!entries) throw new ExpectedFailure('The response has no list');
      const index = entries.find((entry) => entryName(entry) === sentAs)?.index;
      if (index) {
        const saved = sectionOf(await this.requests.form({ ...query, multiSecFlag: 'N', index }));
        if (!saved) throw new ExpectedFailure('The saved entry has no form');
        form.continueEntry(saved);
      }
    }
    unsent.set(SENT_AS, form.entryName());
  }

  private say(message: string): Promise<void> {
    return this.toasts.show(message, 'bottom', '', LONG_TOAST_MS);
  }

  private showFirstProblem(): void {
    afterNextRender(() => this.host.querySelector('uvo-error-line')?.scrollIntoView({ block: 'center' }), {
      injector: this.injector,
    });
  }
}
