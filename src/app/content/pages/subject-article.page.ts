import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { MicroModulesService } from '@app/layout/registries/micro-modules.service';
import { DetailFrameComponent } from './detail-frame.component';
import { DetailPage, type DetailPageSettings } from './detail-page';

/** A subject guide. */
@Component({
  selector: 'app-subject-article',
  imports: [DetailFrameComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<app-detail-frame
    backId="subjectArt-backBtn"
    [showsToTop]="showsToTop()"
    (back)="backbtn()"
    (retried)="build()"
  />`,
})
export class SubjectArticlePage extends DetailPage {
  protected readonly settings: DetailPageSettings = {
    pageKey: 'app-page-subject-article',
    moduleType: 'subjectArticles',
    code: this.route.params.pageUid ?? '',
    registry: inject(MicroModulesService).getSubjectArticleModule(),
    toTopDelayMs: 1000,
  };

  constructor() {
    super();
    inject(AnalyticsService).track({
      screen: AnalyticsConstants.screen.subject_article,
      uxcam: UxCamEvents.subject_detail_page,
    });
  }
}

export const SubjectArticlePageModule: Routes = [{ path: '', component: SubjectArticlePage }];
