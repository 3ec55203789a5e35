import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  signal,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router, type Routes } from '@angular/router';
import { HeaderRequest } from '@app/core/api/component-data/header-request';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { isBackFromStatusPage } from '@app/core/base/page-visits/coming-back';
import { isStatusPage, paths } from '@app/core/base/routing/paths';
import { targetPath } from '@app/core/base/page-visits/watch-page';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { ToTopIconComponent } from '@app/core/flows/to-top/to-top-icon.component';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { ModuleHost } from '@app/layout/module-host';
import { MicroModulesService } from '@app/layout/registries/micro-modules.service';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { filter } from 'rxjs';
import { PAGE_NAME } from './reports';

const INCOMPLETE = 'match-me-qualification-incomplete';
const SIXTH_ELIGIBLE_CARD = '#tivrelCourseScrollID5';

/** The quick-match tab: the matched courses, or, while qualifications are missing, the way to the detailed form. */
@Component({
  selector: 'app-zipway',
  imports: [IonContent, IonHeader, LoadFailedComponent, ToTopIconComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-header class="uvo-flat" />
    <ion-content [scrollEvents]="true" (ionScroll)="handleScroll()">
      @if (failed()) {
        <app-load-failed (retried)="loadZipwayPages()" />
      }
      <div class="uvo-widgets"><ng-container #widgets /></div>
      @if (showScorll()) {
        <app-to-top-icon [pageName]="pageName" />
      }
    </ion-content>
  `,
  styles: `
    ion-header {
      height: var(--ion-safe-area-top, 0px);
    }
    .uvo-widgets {
      gap: var(--uvo-space-4);
      padding-top: 0;
    }
  `,
})
export class ZipwayPage implements AfterViewInit {
  private readonly uiUtil = inject(UiUtilService);
  private readonly overlay = inject(SharedOverlay);
  private readonly analytics = inject(AnalyticsService);
  private readonly storage = inject(KeyValueStorage);
  private readonly microService = inject(MicroService);
  private readonly microModules = inject(MicroModulesService);
  private readonly headerRequest = inject(HeaderRequest);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  private readonly content = viewChild.required(IonContent);
  private readonly container = viewChild.required('widgets', { read: ViewContainerRef });
  private readonly host = computed(() => new ModuleHost(this.container()));
  private readonly loads = new NewestOnly();
  protected readonly pageName = PAGE_NAME;
  protected readonly failed = signal(false);
  protected readonly showScorll = signal(false);
  /** An offer was decided, or a preference saved, after the matches were loaded. */
  private isOutdated = false;

  ngAfterViewInit(): void {
    this.uiUtil.refreshZipwayPage
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => void this.loadZipwayPages());
    this.uiUtil.refreshCourseList
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => (this.isOutdated = true));
  }

  ionViewWillEnter(): void {
    this.uiUtil.topScroll.next(this.content());
    const isReturn = isBackFromStatusPage(this.router) || local.get('prevsUrl')?.includes('/home/course/');
    if (this.container().length && isReturn && !this.isOutdated) return;
    void this.loadZipwayPages();
  }

  /** Ionic keeps the page of a tab alive: removing the list is what ends its polling. */
  ionViewDidLeave(): void {
    if (isStatusPage(this.router.url)) return;
    this.loads.cancel();
    this.host().begin();
  }

  protected handleScroll(): void {
    const top = this.element.querySelector(SIXTH_ELIGIBLE_CARD)?.getBoundingClientRect().top;
    if (top) this.showScorll.set(top < 0);
  }

  protected async loadZipwayPages(): Promise<void> {
    const isNewest = this.loads.start();
    const build = this.host().begin();
    this.isOutdated = false;
    this.showScorll.set(false);
    this.failed.set(false);
    this.uiUtil.setVisibleTabActive('zipway');
    await this.overlay.during(() => this.analytics.getFunctionalUserAttributes());

    const status = (await this.storage.get('zipwayAttributes'))?.qualificationStatus;
    if (!isNewest()) return;
    if (status === 'COMPLETED') {
      const modules = await this.uiUtil.getModuleData('app-page-match-me', '', 'match-me');
      if (isNewest()) this.failed.set(!modules);
      await this.host().mount(build, modules ?? [], this.microModules.getZipwayModules());
    } else if (status === 'YET_TO_START' || status === 'IN_PROGRESS') await this.handOver(status, isNewest);
    else this.failed.set(true);
  }

  /** The detailed form replaces this page in the history, and shows the header's picture on its welcome screen. */
  private async handOver(form_type: string, isNewest: () => boolean): Promise<void> {
    try {
      const [header] = (await this.uiUtil.getModuleData(`app-page-${INCOMPLETE}`, '', INCOMPLETE)) ?? [];
      if (!header) throw new ExpectedFailure('The layout has no header');
      const request = await this.headerRequest.build({ ...header, pageName: INCOMPLETE });
      const title = await this.microService.getComponentContent(request, 'quick-match/title');
      if (!title) throw new ExpectedFailure('The response has no title');
      // The student may have gone elsewhere meanwhile.
      if (!isNewest() || targetPath(this.router) !== paths.quickMatch) return;
      await this.router.navigate([paths.offerDetailForm], {
        queryParams: { page_name: INCOMPLETE, form_type, hero_Image: title.heroImage },
        replaceUrl: true,
      });
    } catch (error) {
      reportFailure('Opening the detailed offer form', error);
      if (isNewest()) this.failed.set(true);
    }
  }
}

export const ZipwayPageModule: Routes = [{ path: '', component: ZipwayPage }];
