import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { PageSkeletonService } from '@app/core/api/component-data/page-skeleton.service';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { Icon } from '@app/ui/icon';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { chevronForward, informationCircleOutline } from 'ionicons/icons';
import { stepOpened } from '../reports';

interface Step {
  /** The layout's component name, which is also the end of the step's route. */
  name: string;
  title: string;
  art: string;
}

const ART: Record<string, string | undefined> = {
  'select-a-course': 'school',
  'fill-in-application-form': 'clipboard',
  'document-status': 'folder',
};

/** The Apply tab: the steps of an application, as the backend's layout names them. */
@Component({
  selector: 'app-apply',
  imports: [Icon, IonContent, IonHeader, LoadFailedComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './apply.page.html',
  styleUrl: './apply.page.css',
})
export class ApplyPage {
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly pageSkeletonService = inject(PageSkeletonService);
  private readonly router = inject(Router);

  protected readonly steps = signal<Step[]>([]);
  protected readonly failed = signal(false);
  private readonly hasNoLead = signal(false);

  protected readonly openPopUpForApply = oneAtATime(() => this.uiUtil.openApplyPopup());

  protected readonly navTo = oneAtATime(async ({ name, title }: Step) => {
    this.analytics.track(stepOpened(title));
    if (!name.includes('document-status')) return this.router.navigate([paths.apply, `apply-${name}`]);
    return this.uiUtil.navigateToProfilePage();
  });
  protected readonly icons = { chevronForward, informationCircleOutline };

  constructor() {
    if (local.get('isApplyPopup') !== 'true') void this.openPopUpForApply();
    this.refreshLayoutOnce();
    void this.loadSteps();
  }

  ionViewWillEnter(): void {
    const readLead = () => this.hasNoLead.set(local.get('hasOrlixAppLead') === 'N');
    readLead();
    void this.analytics.getFunctionalUserAttributes().then(readLead);
    this.uiUtil.setVisibleTabActive('my-apply');
  }

  protected isLocked({ title }: Step): boolean {
    return this.hasNoLead() && title === 'Upload documents';
  }

  private refreshLayoutOnce(): void {
    if (local.get('pageSkeleton') === 'true') return;
    local.set('pageSkeleton', 'true');
    this.pageSkeletonService
      .getPageSkeleton()
      .catch((error: unknown) => reportFailure('Loading the page layout', error));
  }

  protected async loadSteps(): Promise<void> {
    this.failed.set(false);
    const modules = (await this.uiUtil.getModuleData('app-page-apply', '', 'apply')) ?? [];
    this.failed.set(!modules.length);
    this.steps.set(
      modules
        .flatMap(({ moduleData }) => moduleData.slice(0, 1))
        .map(({ 'component-name': name, 'display-name': title }) => ({
          name,
          title: title ?? '',
          art: ART[name] ?? 'plane',
        })),
    );
  }
}
