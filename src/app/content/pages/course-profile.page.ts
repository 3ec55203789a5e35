import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Routes } from '@angular/router';
import { local } from '@app/core/base/storage/text-store';
import { whenOnPageInView } from '@app/core/base/page-visits/page-of-element';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { courseViewToken } from '@app/core/tracking/attribution/adjust-tokens';
import { UtilityService } from '@app/core/utility.service';
import { AppLife, PAGE_BACK_PRIORITY } from '@app/platform/app-life';
import { MicroModulesService } from '@app/layout/registries/micro-modules.service';
import { EMPTY, switchMap, timer } from 'rxjs';
import { courseBackUrl } from './course-back';
import { DetailFrameComponent } from './detail-frame.component';
import { DetailPage, type DetailPageSettings } from './detail-page';

const { screen } = AnalyticsConstants;
const REFRESH_DELAY_MS = 300;

@Component({
  selector: 'app-course-profile',
  imports: [DetailFrameComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<app-detail-frame [showsToTop]="showsToTop()" (back)="backbtn()" (retried)="build()" />`,
})
export class CourseProfilePage extends DetailPage {
  private readonly utilityService = inject(UtilityService);
  private readonly appLife = inject(AppLife);
  private freeBackButton?: () => void;
  /** The router still has the URL before this page while it creates it. */
  private readonly previousUrl = this.router.lastSuccessfulNavigation()?.finalUrl?.toString() ?? '';

  protected readonly settings: DetailPageSettings = {
    pageKey: 'app-page-course-detail',
    moduleType: 'course',
    code: this.route.params.courseId ?? '',
    registry: inject(MicroModulesService).getAllMicroModules(),
    toTopDelayMs: 3000,
  };

  constructor() {
    super();
    inject(AnalyticsService).track({
      screen: [screen.course, screen.Course_details_page],
      attribution: courseViewToken,
    });
    // A shared link that was waiting for sign-in has arrived.
    local.remove('adjustURL');
    this.uiUtil.refreshCoursePage
      .pipe(
        switchMap((isDue) =>
          isDue ? timer(REFRESH_DELAY_MS).pipe(switchMap(() => whenOnPageInView(this.element))) : EMPTY,
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.build());
  }

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    // One step back would lead to the enquiry form again.
    if (this.route.query.fromOipFailure)
      this.freeBackButton = this.appLife.onBackButton(PAGE_BACK_PRIORITY, () => this.backbtn());
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    this.freeBackButton?.();
  }

  protected override build(): Promise<void> {
    // A refresh that was due before has nothing left to do.
    this.uiUtil.refreshCoursePage.next(false);
    return super.build();
  }

  protected override backbtn(): void {
    const url = courseBackUrl({
      previousUrl: this.previousUrl,
      isAfterOfferFailure: this.utilityService.oipFailureCheck === 'fromOipFailure',
      urlBeforeOffer: local.get('OipFailurePrevsUrl'),
    });
    if (url === null) return super.backbtn();
    this.utilityService.oipFailureCheck = '';
    // The course leaves the history, as with a step back: otherwise Android's Back would reopen it.
    void this.router.navigateByUrl(url, { replaceUrl: true });
  }
}

export const CourseProfilePageModule: Routes = [{ path: '', component: CourseProfilePage }];
