import { inject, Injectable, Injector } from '@angular/core';
import { type NavigationExtras, type Params, Router } from '@angular/router';
import type {
  OipShowFormRequest,
  OipShowFormResponse,
  OipSubmitRequest,
  OipSubmitResponse,
} from '@wire/offers';
import type { OipQualificationRecord } from '@wire/qualifications';
import { BehaviorSubject, type Observable } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { RecordRequests } from '../../student/qualifications/record-requests';
import { SharedOverlay } from '../../base/overlay/loading-overlay';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local, session } from '../../base/storage/text-store';
import type { MissingAnswers, OfferCourse, OfferFlow } from '../../flows/alerts/missing-answers-alert';
import { paths } from '../../base/routing/paths';

/** Offers in principle: conditional decisions that the backend works out from the student's answers. */
@Injectable({ providedIn: 'root' })
export class OipService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly recordRequests = inject(RecordRequests);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);
  private readonly overlay = inject(SharedOverlay);
  private readonly injector = inject(Injector);

  /** Emits the form that a question flow has just finished, so that the profile cards with its answers reload. */
  readonly refreshComponent = new BehaviorSubject('');

  getOipFormApi(request: OipShowFormRequest): Observable<OipShowFormResponse> {
    return this.post(this.apiEndpoint.getOipForm(), request, this.options);
  }

  submitOipFormData(request: OipSubmitRequest): Observable<OipSubmitResponse> {
    return this.recordRequests.save(this.post(this.apiEndpoint.submitOipForm(), request, this.options));
  }

  /** The student's answers; an empty object when there are none. Those that are still being saved are among them. */
  getOipJson(): Observable<OipQualificationRecord> {
    const ids = { ...this.getUDIDService.snakeIds(), correlation_id: session.get('correlation_id') };
    return this.recordRequests.read(this.get(this.apiEndpoint.getOipJson(ids), this.options));
  }

  /**
   * Opens the profile's question flow. `pauseKey` is where it keeps the answers of an unfinished run; `navigateTo` is
   * the offer flow that follows it, if one does.
   */
  navigateToOip(formType: string, pauseKey: string, navigateTo?: OfferFlow): void {
    const queryParams = {
      page_name: 'user-profile',
      form_type: formType,
      pause_ques: pauseKey,
      navigateTo,
    };
    void this.open(paths.qualificationEditor, { queryParams });
  }

  /** Opens the offer flow that had to wait for the academic questions. */
  navigateToOipDetailForm(): void {
    void this.storage.set('visibleTabName', 'zipway');
    this.openWaiting(paths.offerDetailForm);
  }

  /** As above. An intake that is still stored was chosen for an earlier course. */
  navigateToOipInPrinciple(): void {
    local.remove('preOipAvailability');
    local.remove('preOipCommencementDateDesc');
    local.remove('preOipCourseStartDate');
    this.openWaiting(paths.offer);
  }

  /** Asks for academic answers that an offer for this course needs. Resolves once the alert is open. */
  async showAlertQues(
    course: OfferCourse,
    formStatus: string,
    flow: OfferFlow,
    missing: MissingAnswers,
    pageName = '',
  ): Promise<void> {
    const update = () => this.navigateToOip('ACADEMIC_EDUCATION', 'adcademicPausedQuestions', flow);
    const { MissingAnswersAlert } = await import('../../flows/alerts/missing-answers-alert');
    await this.injector
      .get(MissingAnswersAlert)
      .show({ course, formStatus, flow, missing, pageName, update });
  }

  /** In place of the academic questions: Back must not open them again. */
  private openWaiting(page: string): void {
    const queryParams = local.readJson<Params>('oipQueryParams');
    void this.open(page, { queryParams, replaceUrl: true });
  }

  /** On a slow network the page's script can take a while to load. */
  private async open(page: string, extras: NavigationExtras): Promise<void> {
    void this.overlay.show();
    try {
      await this.router.navigate([page], extras);
    } finally {
      await this.overlay.hide();
    }
  }
}
