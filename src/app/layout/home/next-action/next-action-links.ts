import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UiUtilService } from '@app/core/ui-util.service';
import { EnquiryGate } from '@app/core/flows/verification/enquiry-gate';
import { paths } from '@app/core/base/routing/paths';
import type { NbaBox } from '@wire/next-action';

const { event_name, category, screen } = AnalyticsConstants;

/** Where a suggestion leads. The backend identifies it by its former button text. */
@Injectable({ providedIn: 'root' })
export class NextActionLinks {
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly enquiryGate = inject(EnquiryGate);
  private readonly router = inject(Router);

  private readonly actions = new Map<string | undefined, (box: NbaBox) => unknown>([
    ['Learn more', ({ ctaUrl = '' }) => this.uiUtil.openingExternalLinks(ctaUrl)],
    ['View guidance', () => document.getElementById('featured')?.scrollIntoView({ behavior: 'smooth' })],
    [
      'Chat now',
      () =>
        this.enquiryGate.enter({
          pageName: 'blueboxEnquire',
          fromPageName: 'nba_blue_box',
          pageType: 'blueBox',
        }),
    ],
    ['Refer now', () => this.referNow()],
    ['Refine my shortlist', () => this.openShortlist()],
    ['Update my profile', () => this.router.navigateByUrl(paths.profile)],
    ['View courses', () => this.router.navigateByUrl(paths.courseList)],
    ['View Kestrin and Zesora', () => this.router.navigateByUrl(paths.rewards)],
    ['Try Tivrel', () => this.openOIPform()],
    ['View Tivrel', () => this.openOIPform()],
    ['Continue', () => this.openOIPform()],
    ['Get decision', () => this.openOIPform()],
    ['Manage my documents', () => this.openDocuments()],
    ['view status', () => this.openDocuments()],
  ]);

  /** Does nothing for an unknown text. */
  async follow(box: NbaBox): Promise<void> {
    await this.actions.get(box.ctaLable)?.(box);
  }

  private openOIPform(): Promise<boolean> {
    return this.router.navigateByUrl(paths.quickMatch);
  }

  private openShortlist(): Promise<boolean> {
    const queryParams = { listTypeId: '4', shortListCount: 5, listId: '' };
    return this.router.navigate([paths.shortlist], { queryParams });
  }

  private referNow(): Promise<void> {
    this.analytics.hamMenuSubject.next(true);
    return this.analytics.referaFriend();
  }

  private openDocuments(): Promise<void> {
    this.analytics.track({
      firebase: [
        event_name.doc_manager_uploadnow_discover,
        { Category: category.DocumentManager, pageName: screen.yourDocuments },
      ],
      clickStream: [
        {
          CTATitle: 'Upload now',
          functionalityName: 'DocManager',
          actionType: 'Interaction',
          pageName: screen.discover,
          sectionName: 'Discover Header',
        },
        screen.discover,
        ClickStreamEventTypes.ButtonClicked,
      ],
    });
    return this.uiUtil.navigateToProfilePage();
  }
}
