import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Routes } from '@angular/router';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UiUtilService } from '@app/core/ui-util.service';
import { UtilityService } from '@app/core/utility.service';
import { Retryable } from '@app/core/base/async/retryable';
import { StepBack } from '@app/core/base/routing/step-back';
import { map, type Observable, switchMap } from 'rxjs';
import { DmsInboxDetailService } from './dms-inbox-detail.service';
import { MessagePageComponent } from './message-page.component';

const PAGE_NAME = 'DMS inbox detail page';

/** One message about a document of the student's. */
@Component({
  selector: 'app-dms-inbox-detail-page',
  imports: [MessagePageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'follow($event)' },
  template: `
    <app-message-page
      [content]="content()"
      [waiting]="!content()"
      [failed]="loads.failed()"
      (retried)="loads.retry()"
      (left)="stepBack.go()"
    />
  `,
})
export class DmsInboxDetailPage {
  private readonly dmsInboxDetailService = inject(DmsInboxDetailService);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  protected readonly stepBack = inject(StepBack);

  protected readonly loads = new Retryable('Loading the message');
  protected readonly content = toSignal(
    inject(ActivatedRoute).queryParamMap.pipe(
      switchMap((query) => this.loads.load(() => this.fetch(query.get('documentId')))),
    ),
    { initialValue: '' },
  );

  constructor() {
    void inject(UtilityService).appStoreRating(false);
  }

  protected async follow(event: Event): Promise<void> {
    const link = event.target instanceof Element && event.target.closest('a');
    if (!link) return;
    if (link.id !== 'navigate-to-your-documents') return this.uiUtil.openingExternalLinks(event);
    event.preventDefault();
    void this.analytics.eventLogInMP(
      {
        CTATitle: 'Click Here',
        functionalityName: 'DocManager',
        actionType: 'Interaction',
        pageName: PAGE_NAME,
      },
      PAGE_NAME,
      ClickStreamEventTypes.ButtonClicked,
    );
    await this.uiUtil.navigateToProfilePage();
  }

  private fetch(documentId: string | null): Observable<string | undefined> {
    return this.dmsInboxDetailService.getDmsInboxDetail(documentId).pipe(map((answer) => answer?.content));
  }
}

export const DmsInboxDetailModule: Routes = [{ path: '', component: DmsInboxDetailPage }];
