import { TitleCasePipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { Router } from '@angular/router';
import { EnquireService } from '@app/core/api/enquiry/enquire.service';
import { enquiryAfterRefusal } from '@app/core/api/enquiry/enquiry-message';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local, session } from '@app/core/base/storage/text-store';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { IonButton } from '@ionic/angular/ion-button';
import type { BusinessProcessMessage } from '@wire/enquiry';
import { QuestionnaireAlerts } from '../engine/alerts';
import type { OfferFlow } from '../offer/offer-flow';
import { FailureReports } from './failure-reports';
import { OutcomeComponent } from './outcome.component';
import { ScreenFrameComponent } from './screen-frame.component';

/** Says why there is no offer, and links to other courses or to a counsellor. */
@Component({
  selector: 'app-oip-failure',
  imports: [IonButton, OutcomeComponent, ScreenFrameComponent, TitleCasePipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: contents' },
  templateUrl: './oip-failure.component.html',
})
export class OipFailureComponent implements OnInit {
  private readonly enquireService = inject(EnquireService);
  private readonly storage = inject(KeyValueStorage);
  private readonly alerts = inject(QuestionnaireAlerts);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);

  readonly flow = input.required<OfferFlow>();
  readonly isDetailedForm = input(false);

  protected readonly geoCountryName = signal('');
  protected readonly disableSpeakToUs = signal(false);
  private readonly isSent = signal(false);
  protected readonly screen = computed(() => (this.isSent() ? 'thanks' : this.flow().successtxtfor()));

  private readonly reports = computed(
    () => new FailureReports(this.flow().reports, this.flow().successtxtfor(), this.isDetailedForm()),
  );

  async ngOnInit(): Promise<void> {
    this.reports().opened();
    this.geoCountryName.set((await this.storage.get('siteId')) ?? '');
  }

  protected async navToCourse(): Promise<void> {
    if (!this.isSent()) this.reports().findMoreCourses();
    await this.router.navigate([paths.courseList]);
  }

  /** Sends the refused offer's details as an enquiry; without any, the enquiry form asks for them. */
  protected readonly toEnquire = oneAtATime(async () => {
    const message = this.flow().enquireMessageBody()?.businessProcessMessage;
    this.disableSpeakToUs.set(true);
    this.reports().speakToCounsellor();
    try {
      await (message ? this.submitEnquire(message) : this.openEnquiryForm());
    } catch (error) {
      reportFailure('Sending the enquiry', error);
      this.alerts.wentWrong();
    } finally {
      this.disableSpeakToUs.set(false);
    }
  });

  private async openEnquiryForm(): Promise<void> {
    const state = { ...(await this.flow().handOver()), isOip: 'true' };
    if (!this.isDetailedForm()) local.set('oipFailure', 'Failure');
    await openEnquiry(this.router, 'oip_failure', { state });
  }

  private async submitEnquire(refused: BusinessProcessMessage): Promise<void> {
    const hasLeft = watchPage(this.router, this.destroyRef);
    const enquiry = { businessProcessMessage: enquiryAfterRefusal(refused, session.get('correlation_id')) };
    const response = await answerOf(
      this.enquireService.submitEnquiryFormApi({ ...this.flow().requests.ids(), enquiry }),
    );
    if (response?.message !== 'Student information updated successfully')
      throw new ExpectedFailure('The enquiry was refused');
    this.reports().enquirySent();
    this.isSent.set(true);
    if (await hasLeft()) this.alerts.toast('Your enquiry was sent.');
  }
}
