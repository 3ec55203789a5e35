import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type ParamMap, Router, type Routes } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { LoadingOverlay } from '@app/core/base/overlay/loading-overlay';
import { pageInView } from '@app/core/base/page-visits/page-entries';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local, session } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { UtilityService } from '@app/core/utility.service';
import { paths } from '@app/core/base/routing/paths';
import { Retryable } from '@app/core/base/async/retryable';
import type { InboxDetailRequest, InboxDetailResponse } from '@wire/messages';
import { defer, EMPTY, filter, finalize, map, type Observable, switchMap, tap } from 'rxjs';
import { InboxDetailService } from './inbox-detail.service';
import { idAt, MessagePageComponent } from './message-page.component';
import { courseDataOf, messageButtons, targetOf } from './offer-message';

/** One message about an offer in principle or about a course. */
@Component({
  selector: 'app-inbox-detail-page',
  imports: [MessagePageComponent],
  providers: [LoadingOverlay],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'follow($event)' },
  template: `
    <app-message-page
      [content]="content()"
      [waiting]="waiting()"
      [failed]="failed()"
      (retried)="loads.retry()"
      (left)="navigateToTivrelPage()"
    />
  `,
})
export class InboxDetailPage {
  private readonly inboxDetailService = inject(InboxDetailService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);
  private readonly uiUtil = inject(UiUtilService);
  private readonly utilityService = inject(UtilityService);
  private readonly overlay = inject(LoadingOverlay);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);

  private readonly page = viewChild.required(MessagePageComponent);

  protected readonly loads = new Retryable('Loading the message');
  /** The page stays open when another message is tapped: the old one shows until the new one is there. */
  private readonly message = toSignal(
    this.route.queryParamMap.pipe(
      switchMap((query) => this.loads.load(() => this.fetch(query))),
      tap((answer) =>
        local.set('courseData', JSON.stringify(courseDataOf(answer, local.readJson('courseData')))),
      ),
    ),
  );
  protected readonly content = computed(() => this.message()?.content ?? '');
  protected readonly waiting = computed(() => !this.content() && !this.message()?.type);
  protected readonly failed = computed(() => this.loads.failed() || !(this.content() || this.waiting()));

  constructor() {
    inject(AnalyticsService).screenView(AnalyticsConstants.screen.Notification);
    void this.utilityService.appStoreRating(false);
    // Going back to a course keeps this page, and its request, alive.
    pageInView()
      .pipe(filter((isInView) => !isInView))
      .subscribe(() => void this.overlay.hide());
  }

  ionViewWillEnter(): void {
    this.page().scrollToTop();
  }

  protected navigateToTivrelPage(): void {
    void this.router.navigateByUrl(paths.quickMatch);
  }

  protected async follow(event: Event): Promise<void> {
    const { target } = event;
    if (!(target instanceof Element)) return;
    if (target.closest('a')) await this.followLink(target, event);
    else await this.pressButton(target);
  }

  private async followLink(link: Element, event: Event): Promise<void> {
    const id = idAt(link, ['terms', 'policy']);
    if (!id) return this.uiUtil.openingExternalLinks(event);
    event.preventDefault();
    await (id === 'terms' ? this.utilityService.termsConditions() : this.utilityService.privacyPolicy());
  }

  private async pressButton(spot: Element): Promise<void> {
    const button = idAt(spot, messageButtons);
    const message = this.message();
    const target =
      button && message && targetOf(button, message, this.route.snapshot.queryParamMap.get('courseId'));
    if (!target) return;
    if (target.isApplication && local.get('isApplyPopup') !== 'true') void this.uiUtil.openApplyPopup();
    await this.router.navigate(target.path, { queryParams: target.queryParams });
  }

  private fetch(query: ParamMap): Observable<InboxDetailResponse | null> {
    if (!query.get('oipId') && !query.get('courseId')) return EMPTY;
    return defer(() => {
      void this.overlay.show('fullpage', 'Please wait');
      return this.requestOf(query);
    }).pipe(
      switchMap((request) => this.inboxDetailService.getInboxDetail(request)),
      map((answer) => (answer?.content || answer?.type ? answer : null)),
      // `finalize`, because without a session the request completes with neither a value nor an error.
      finalize(() => void this.overlay.hide()),
    );
  }

  private async requestOf(query: ParamMap): Promise<InboxDetailRequest> {
    return {
      ...this.getUDIDService.snakeIds(),
      correlation_id: session.get('correlation_id'),
      oip_id: query.get('oipId') ?? undefined,
      course_id: query.get('courseId') ?? undefined,
      oip_status: query.get('oipStatus') ?? undefined,
      sam_enabled_country: local.get('samEnabledCountry'),
      geo_country_code: await this.storage.get('countryCode'),
    };
  }
}

export const InboxDetailPageModule: Routes = [{ path: '', component: InboxDetailPage }];
