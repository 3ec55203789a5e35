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
import { ActivatedRoute, Router } from '@angular/router';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { Labels } from '@app/core/base/labels/labels';
import { isBackFromStatusPage } from '@app/core/base/page-visits/coming-back';
import { StepBack } from '@app/core/base/routing/step-back';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ModuleHost } from '@app/layout/module-host';
import { MicroModulesService } from '@app/layout/registries/micro-modules.service';
import { Icon } from '@app/ui/icon';
import { Picture } from '@app/ui/picture';
import { type StageLabel, Stages } from '@app/ui/stages';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import type { ProgressTrackerAnswer, TrackerHeader } from '@wire/tracker';
import { arrowBack } from 'ionicons/icons';
import { type Journey, journeyOf, landingDataOf, type StageEntry } from './journey';
import * as reports from './reports';
import { flagsShowing, stageOf, STAGES } from './stages';
import { TrackerRequest } from './tracker-request';

const { appNotification, userAction } = AnalyticsConstants.action;

/** Where the student stands between choosing a course and studying. Every entry starts over. */
@Component({
  selector: 'app-progress-tracker',
  imports: [Icon, IonContent, IonHeader, LoadFailedComponent, Picture, Stages],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './progress-tracker.page.html',
  styleUrl: './progress-tracker.page.css',
})
export class ProgressTrackerPage {
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly microModules = inject(MicroModulesService);
  private readonly request = inject(TrackerRequest);
  private readonly labels = inject(Labels);
  protected readonly stepBack = inject(StepBack);

  private readonly container = viewChild.required('stages', { read: ViewContainerRef });
  private readonly host = computed(() => new ModuleHost(this.container()));
  private readonly loads = new NewestOnly();
  private build = 0;
  /** The stages whose hosts exist, by module name. */
  private readonly componentsLoaded = new Set<string>();
  private readonly router = inject(Router);
  private courseId: string | undefined = '';
  private readonly firebaseAction =
    this.router.currentNavigation()?.extras.state?.['flag'] === appNotification
      ? appNotification
      : userAction;

  /** With the in-app application the tracker is that flow's last step, not a tab. */
  protected readonly hasBackArrow = local.get('samEnabledCountry') === 'Y';
  protected readonly placeholders = STAGES;
  /** Undefined while loading, and after a failure. */
  protected readonly journey = signal<Journey | undefined>(undefined);
  protected readonly failed = signal(false);
  protected readonly trackerHeader = signal<TrackerHeader>({});
  protected readonly activeIndex = signal(0);
  protected readonly tabs = computed((): StageLabel[] => {
    const { stages = [], landingIndex = 0 } = this.journey() ?? {};
    return stages.map(({ moduleName, respData }, index) => {
      const stage = stageOf(moduleName);
      const locked = respData?.inLock === 'yes';
      const title = stage ? this.labels.text(stage.label) : '';
      return { title, id: stage?.labelId, locked, done: !locked && index < landingIndex };
    });
  });
  protected readonly icons = { arrowBack };

  constructor() {
    this.analytics.track(reports.pageCreated);
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => {
        if (query.keys.length) this.courseId = query.get('courseId') ?? undefined;
      });
  }

  ionViewWillEnter(): void {
    if (this.journey() && isBackFromStatusPage(this.router)) return;
    this.journey.set(undefined);
    this.failed.set(false);
    this.build = this.host().begin();
    this.componentsLoaded.clear();
    this.loads.cancel();
    this.uiUtil.setVisibleTabActive('my-journey');
  }

  ionViewDidEnter(): void {
    if (!this.journey()) void this.load();
  }

  protected async load(): Promise<void> {
    this.failed.set(false);
    const isNewest = this.loads.start();
    try {
      const modules = await this.uiUtil.getModuleData('app-page-progress-tracker', '', 'progressTracker');
      if (!modules) return this.failed.set(true);
      const answer = await this.request.send(modules, this.courseId);
      if (isNewest()) this.show(journeyOf(modules, answer), answer);
    } catch (error) {
      reportFailure('Loading the progress tracker', error);
      if (isNewest()) this.failed.set(true);
    }
  }

  /** A late response must not open the share sheet over another page. */
  ionViewDidLeave(): void {
    this.loads.cancel();
  }

  protected getActiveSlideData(index: number, entry: StageEntry): void {
    this.activeIndex.set(index);
    this.openStage(entry);
    this.analytics.track(reports.stageOpened(entry.moduleName, this.firebaseAction));
  }

  private show(journey: Journey, answer: ProgressTrackerAnswer): void {
    if (answer.universityAcceptedApplicationCount === 1 && local.get('socialShareOpen') !== 'yes')
      void this.analytics.referaFriend('progressTracker');
    if (!isBlankOrNull(answer.hasApplications))
      this.analytics.xtremePushTag('user.hasApplication', answer.hasApplications);

    this.trackerHeader.update((previous) => answer['app-module-header']?.title ?? previous);
    this.journey.set(journey);
    this.activeIndex.set(Math.max(journey.landingIndex, 0));
    const landing = journey.stages[journey.landingIndex];
    if (!landing) return;
    this.openStage(landing);
    this.reportLanding(landing);
  }

  private openStage(entry: StageEntry): void {
    const stage = stageOf(entry.moduleName);
    if (!stage) return;
    this.uiUtil.progressTrackerObsrvlObj.next(flagsShowing(stage.flag));
    if (this.componentsLoaded.has(entry.moduleName)) return;
    this.componentsLoaded.add(entry.moduleName);
    void this.host().mount(this.build, [entry], this.microModules.getProgressTrackerModules());
  }

  private reportLanding(entry: StageEntry): void {
    const data = landingDataOf(entry);
    const destination = data.applicationDestination?.[0];
    if (destination && stageOf(entry.moduleName)?.flag === 'beforeStart')
      this.analytics.xtremePushTag('destination_country', destination);
    for (const report of reports.landed(entry.moduleName, data, this.firebaseAction))
      this.analytics.track(report);
  }
}
