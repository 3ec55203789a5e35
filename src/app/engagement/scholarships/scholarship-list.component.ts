import { ChangeDetectionStrategy, Component, inject, type OnDestroy, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { ScholarshipList } from '@app/core/api/scholarships/scholarship-list';
import { PagedList } from '@app/core/base/async/paged-list';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { filter } from 'rxjs';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NetworkState } from '@app/platform/network-state';
import { ListEnd } from '@app/ui/list-end';
import { MessageView } from '@app/ui/message-view';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { ScholarshipRecord } from '@wire/scholarships';
import { listReports } from './reports';
import { ScholarshipCardsComponent } from './scholarship-cards.component';

@Component({
  selector: 'app-scholarship-list',
  imports: [IonButton, IonContent, ListEnd, MessageView, ScholarshipCardsComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './scholarship-list.component.html',
  styles: `
    /* Clear of the header's curve, which belongs to another component. */
    ion-content {
      --padding-top: 18px;
    }
  `,
})
export class ScholarshipListComponent implements OnInit, OnDestroy {
  private readonly scholarships = inject(ScholarshipList);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  protected readonly list = new PagedList<ScholarshipRecord>('scholarships', (pageNo) =>
    this.scholarships.page(pageNo),
  );

  constructor() {
    inject(NetworkState)
      .changes$.pipe(
        filter((online) => online && this.list.failed()),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.list.loadMore());
  }

  ngOnInit(): void {
    this.analytics.track(listReports.opened);
    void this.list.loadMore();
  }

  ngOnDestroy(): void {
    this.list.clear();
  }

  protected onCardClick({ scholarship_id: scholarshipId }: ScholarshipRecord): void {
    this.analytics.track(listReports.card(scholarshipId));
    void this.router.navigate([paths.scholarshipDetails], { queryParams: { scholarshipId } });
  }

  protected navTogenquiry(): void {
    this.analytics.track(listReports.advice);
    void openEnquiry(this.router, 'not_new_enquiry_page', { queryParams: { pageType: 'noScholarship' } });
  }
}
