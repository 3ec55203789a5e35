import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { Icon } from '@app/ui/icon';
import { IonContent } from '@ionic/angular/ion-content';
import type { SamFormSectionSummary } from '@wire/application';
import { checkmark } from 'ionicons/icons';
import { ApplicationRequests } from '../application-requests';
import { applyPaths } from '../apply-navigation';
import { GROUP, isRepeatable } from '../groups';
import { sectionsLoaded } from '../reports';
import { StepHeader } from '../steps/step-header';
import { ProgressRing } from './progress-ring';

/** The sections of the application form, each with its completion. */
@Component({
  selector: 'app-application-fill-in-form',
  imports: [Icon, IonContent, LoadFailedComponent, ProgressRing, StepHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-step-header
      heading="Fill in Application Form"
      backId="mainFillInPage-backBtn"
      headingId="mainFillInPage-Title"
      [step]="2"
    />
    <ion-content>
      @if (failed()) {
        <app-load-failed [brief]="sections().length > 0" (retried)="createApplicationForm()" />
      }
      <div class="uvo-card-list">
        <div class="uvo-card uvo-rows">
          @for (section of sections(); track section.sectionId) {
            @if (hasLead() || section.groupId !== addressGroup) {
              <button type="button" (click)="navigateToSections(section)">
                <span [id]="'mainFillInPage-section' + $index">{{ section.sectionName }}</span>
                @if (section.percentage >= 100) {
                  <uvo-icon [of]="icons.checkmark" />
                }
                <app-progress-ring
                  [id]="'mainFillInPage-percentage' + $index"
                  [percentage]="section.percentage"
                />
              </button>
            }
          }
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    button {
      flex-wrap: wrap;
      justify-content: end;
    }
    span {
      flex: 1;
      font-weight: 600;
    }
    .uvo-rows uvo-icon {
      color: var(--uvo-ok);
    }
  `,
})
export class ApplicationFillInFormComponent {
  private readonly requests = inject(ApplicationRequests);
  private readonly uiUtil = inject(UiUtilService);
  private readonly overlay = inject(SharedOverlay);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly loads = new NewestOnly();

  protected readonly sections = toSignal(this.uiUtil.sectionsDataObject, { requireSync: true });
  protected readonly failed = signal(false);
  protected readonly hasLead = signal(false);
  protected readonly addressGroup = GROUP.address;
  protected readonly icons = { checkmark };

  async ionViewWillEnter(): Promise<void> {
    this.hasLead.set(local.get('hasOrlixAppLead') === 'Y');
    void this.createApplicationForm();
    // The student may have left a section before it was saved.
    if (await this.requests.record.settled()) await this.load();
  }

  protected navigateToSections({ sectionId, sectionName, groupId }: SamFormSectionSummary): void {
    const path = isRepeatable(groupId) ? applyPaths.entries : applyPaths.sectionForm;
    void this.router.navigate([path], { queryParams: { sectionId, sectionName, groupId } });
  }

  protected createApplicationForm(): Promise<void> {
    return this.overlay.during(() => this.load());
  }

  private async load(): Promise<void> {
    this.failed.set(false);
    const isNewest = this.loads.start();
    try {
      const sections = await this.requests.sections();
      if (!sections?.some(({ sectionName }) => sectionName))
        throw new ExpectedFailure('The response has no sections');
      if (!isNewest()) return;
      this.analytics.track(sectionsLoaded(sections));
      this.uiUtil.sectionsData.next(sections);
    } catch (error) {
      reportFailure('Loading the application sections', error);
      if (isNewest()) this.failed.set(true);
    }
  }
}
