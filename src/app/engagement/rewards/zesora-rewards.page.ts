import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Params, Router, type Routes } from '@angular/router';
import { PageModules } from '@app/core/api/component-data/page-modules';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { isBackFromDetour } from '@app/core/base/page-visits/coming-back';
import { paths } from '@app/core/base/routing/paths';
import { targetPath } from '@app/core/base/page-visits/watch-page';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { RewardsGate } from '@app/core/flows/legal/rewards-gate';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ModuleHost } from '@app/layout/module-host';
import { MicroModulesService } from '@app/layout/registries/micro-modules.service';
import { IonContent } from '@ionic/angular/ion-content';
import { zesoraReports } from './reports';
import { rewardsEntry } from './reward-rules';

/** Runs the terms gate where it is due, then shows the widgets that the layout names. */
@Component({
  selector: 'app-zesora-rewards',
  imports: [IonContent, LoadFailedComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-content>
      @if (failed()) {
        <app-load-failed (retried)="decide()" />
      }
      <ng-container #dynamicVCf />
    </ion-content>
  `,
})
export class ZesoraRewardsPage {
  private readonly pageModules = inject(PageModules);
  private readonly registry = inject(MicroModulesService);
  private readonly gate = inject(RewardsGate);
  private readonly storage = inject(KeyValueStorage);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  private readonly dynamicVCf = viewChild.required('dynamicVCf', { read: ViewContainerRef });
  private readonly host = computed(() => new ModuleHost(this.dynamicVCf()));
  private readonly decisions = new NewestOnly();
  private query: Params = {};
  private isInView = false;
  private isBuilt = false;
  protected readonly failed = signal(false);

  constructor() {
    const queries = inject(ActivatedRoute).queryParams.pipe(takeUntilDestroyed());
    queries.subscribe((query) => {
      // The same query comes again when a page above the tab bar closes, before `ionViewWillEnter`.
      const isOther = JSON.stringify(query) !== JSON.stringify(this.query);
      this.query = query;
      if (this.isInView && isOther) void this.decide();
    });
  }

  ionViewWillEnter(): void {
    this.isInView = true;
    if (this.isBuilt && isBackFromDetour(this.router)) return;
    void this.decide();
  }

  ionViewWillLeave(): void {
    this.isInView = false;
    this.decisions.cancel();
  }

  protected async decide(): Promise<void> {
    const isNewest = this.decisions.start();
    this.isBuilt = false;
    this.failed.set(false);
    const { isInbox } = this.query;
    const entry = rewardsEntry(this.query, await this.storage.get('countryCode'));
    // A tab that was tapped while this page opened is already on its way.
    if (!isNewest() || targetPath(this.router) !== paths.rewards) return;
    const build = this.host().begin();
    if (entry === 'gate') {
      if (isInbox === 'true' || isInbox === 'false')
        this.analytics.track(zesoraReports.notification(isInbox === 'true'));
      const isChecked = await this.gate.enter();
      if (isNewest()) this.failed.set(!isChecked);
      return;
    }
    if (entry === 'uvo-rewards') this.analytics.screenView(AnalyticsConstants.screen.ZesoraRewards);
    const modules = await this.pageModules.getModuleData(`app-page-${entry}`, '', entry);
    if (isNewest()) this.failed.set(!modules);
    await this.host().mount(build, modules ?? [], this.registry.getKestrinZesoraModules());
    this.isBuilt = isNewest() && !this.failed();
  }
}

export const ZesoraRewardsPageModule: Routes = [{ path: '', component: ZesoraRewardsPage }];
