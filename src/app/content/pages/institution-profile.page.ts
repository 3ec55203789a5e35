import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { MicroModulesService } from '@app/layout/registries/micro-modules.service';
import { DetailFrameComponent } from './detail-frame.component';
import { DetailPage, type DetailPageSettings } from './detail-page';

@Component({
  selector: 'app-institution-profile',
  imports: [DetailFrameComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<app-detail-frame
    contentId="institution-page"
    [showsToTop]="showsToTop()"
    (back)="backbtn()"
    (retried)="build()"
  />`,
})
export class InstitutionProfilePage extends DetailPage {
  protected readonly settings: DetailPageSettings = {
    pageKey: 'app-page-institution-profile',
    moduleType: 'institution',
    code: this.route.params.institutionId ?? '',
    registry: inject(MicroModulesService).getAllMicroModules(),
    toTopDelayMs: 3000,
  };

  constructor() {
    super();
    inject(AnalyticsService).screenView(AnalyticsConstants.screen.insitutionDetails);
  }
}

export const InstitutionProfilePageModule: Routes = [{ path: '', component: InstitutionProfilePage }];
