import { ChangeDetectionStrategy, Component, inject, Injector, signal } from '@angular/core';
import { Router } from '@angular/router';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { Popups } from '@app/core/base/overlay/popups';
import { isBackFromDetour, isBackFromStatusPage } from '@app/core/base/page-visits/coming-back';
import { pageEntries } from '@app/core/base/page-visits/page-entries';
import { pathOf, paths } from '@app/core/base/routing/paths';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import type { CourseSummary } from '@wire/courses';
import { shareSocialOutline } from 'ionicons/icons';
import { ReplaySubject } from 'rxjs';
import { CourseShortlistComponent } from '../public/course-shortlist.component';
import { MAX_SHARED_COURSES } from './pdf/course-limit';
import * as reports from './reports';

/** The Shortlists tab, from which a few courses can be shared as a PDF. */
@Component({
  selector: 'app-shortlist-course',
  imports: [CourseShortlistComponent, Icon, IonButton, IonContent, IonFooter, IonHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './shortlist-course.component.html',
  styleUrl: '../main-page.css',
})
export class ShortlistCourseComponent {
  private readonly uiUtil = inject(UiUtilService);
  private readonly popups = inject(Popups);
  private readonly analytics = inject(AnalyticsService);
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);

  private isInvitationDue = false;

  /** The first entry comes before the list listens. */
  protected readonly resetShortlist = new ReplaySubject<void>(1);
  protected readonly enableShare = signal(false);
  protected readonly courseCount = signal(0);
  protected readonly isSharing = signal(false);
  protected readonly selection = signal<CourseSummary[]>([]);
  protected readonly isMakingPdf = signal(false);
  protected readonly icons = { shareSocialOutline };

  constructor() {
    this.analytics.track(reports.pageCreated);
    pageEntries(isBackFromStatusPage).subscribe((query) => this.enter(query['enableShare'] === 'true'));
  }

  protected emittedCourseLength(count: number): void {
    this.courseCount.set(count);
    if (count && this.isInvitationDue && pathOf(this.router.url) === paths.shortlist) void this.openAlert();
  }

  protected readonly openAlert = oneAtATime(() => {
    this.isInvitationDue = false;
    return this.popups.showAlert({
      message: `Choose up to ${MAX_SHARED_COURSES} favorite courses and share them with your friends and family.`,
      buttons: [{ text: 'Okay, got it', main: true, handler: () => this.openShareButtons() }, { text: 'x' }],
    });
  });

  protected readonly sharePopup = oneAtATime(async () => {
    const courses = this.selection();
    this.isMakingPdf.set(true);
    try {
      const { ShortlistPdf } = await import('./pdf/shortlist-pdf');
      await this.injector.get(ShortlistPdf).share(courses);
    } catch (error) {
      reportFailure('Sharing the shortlist', error);
      void this.uiUtil.showToastbyKey('commonPage.wentWrong');
    } finally {
      this.isMakingPdf.set(false);
    }
  });

  private openShareButtons(): void {
    this.analytics.track(reports.shareStarted);
    this.isSharing.set(true);
  }

  private enter(enableShare: boolean): void {
    this.uiUtil.setVisibleTabActive('short-list');
    this.resetShortlist.next();
    // The page of a tapped message may have changed the list, but not what was ticked in it.
    if (isBackFromDetour(this.router)) return;
    this.enableShare.set(enableShare);
    this.isInvitationDue = enableShare;
    this.isSharing.set(false);
    this.selection.set([]);
  }
}
