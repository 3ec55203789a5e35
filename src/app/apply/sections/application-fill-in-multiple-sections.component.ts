import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { Router } from '@angular/router';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { UnsentInput } from '@app/core/base/forms/unsent-input';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { Icon } from '@app/ui/icon';
import { PopupHeader } from '@app/ui/popup-header';
import { SunObject } from '@app/ui/sun-object';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { SamHistoryEntry } from '@wire/application';
import { briefcaseOutline, chevronForward, schoolOutline } from 'ionicons/icons';
import { ApplicationRequests } from '../application-requests';
import { ApplyNavigation, applyPaths, injectQuery, type SamSectionQuery } from '../apply-navigation';
import { GROUP } from '../groups';
import { entryAdded } from '../reports';
import { entryName, SENT_AS, unsentSection } from '../section-form/unsent-section';

const KINDS: Record<number, { add: string; addId: string; icon: string; art: string } | undefined> = {
  [GROUP.education]: {
    add: '+ Add Education',
    addId: 'samsfillIn-addEducationBtn',
    icon: schoolOutline,
    art: 'books',
  },
  [GROUP.employment]: {
    add: '+ Add position',
    addId: 'samsfillIn-addPositionBtn',
    icon: briefcaseOutline,
    art: 'laptop',
  },
};

/** The entries of the employment or the education history. */
@Component({
  selector: 'app-application-fill-in-multiple-sections',
  imports: [Icon, IonButton, IonContent, LoadFailedComponent, PopupHeader, SunObject],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './application-fill-in-multiple-sections.component.html',
  styles: `
    uvo-sun-object {
      margin: var(--uvo-space-6) auto;
    }
    span {
      overflow-wrap: anywhere;
    }
  `,
})
export class ApplicationFillInMultipleSectionsComponent {
  private readonly requests = inject(ApplicationRequests);
  private readonly navigation = inject(ApplyNavigation);
  private readonly overlay = inject(SharedOverlay);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly query = injectQuery<SamSectionQuery>();
  private readonly unsentInput = inject(UnsentInput);
  private readonly loads = new NewestOnly();

  protected readonly sectionName = computed(() => this.query().sectionName ?? '');
  protected readonly kind = computed(() => KINDS[Number(this.query().groupId)]);
  /** Undefined until this section's entries are loaded. */
  protected readonly entries = linkedSignal<string, SamHistoryEntry[] | undefined>({
    source: this.sectionName,
    computation: () => undefined,
  });
  protected readonly icons = { chevronForward };
  protected readonly failed = signal(false);

  async ionViewWillEnter(): Promise<void> {
    const hasLeft = watchPage(this.router);
    void this.showsamApplication();
    // The student may have left an entry before it was saved. Behind the form of a new one, `load` would clear its input.
    if ((await this.requests.record.settled()) && !(await hasLeft())) await this.load();
  }

  protected open({ index }: SamHistoryEntry): void {
    if (index) this.openForm({ multiSecFlag: 'N', index });
    else void this.showsamApplication();
  }

  protected navToEmploymentFillInForm(): void {
    this.analytics.track(entryAdded(this.sectionName()));
    this.openForm({});
  }

  protected backButton(): void {
    local.remove('degreeOrDesignatonName');
    this.navigation.toSections();
  }

  private openForm(entry: SamSectionQuery): void {
    const { sectionId, sectionName } = this.query();
    void this.router.navigate([applyPaths.sectionForm], {
      queryParams: { sectionId, sectionName, ...entry },
    });
  }

  protected showsamApplication(): Promise<void> {
    return this.overlay.during(() => this.load());
  }

  private async load(): Promise<void> {
    const isNewest = this.loads.start();
    this.failed.set(false);
    try {
      const entries = await this.requests.entries(this.query());
      if (!entries) throw new ExpectedFailure('The response has no list');
      if (!isNewest()) return;
      this.entries.set(entries);
      // The section form refuses a name that is already in this list.
      const names = entries.map(entryName);
      const unsent = unsentSection(this.unsentInput, { ...this.query(), index: undefined });
      const sentAs = unsent.get(SENT_AS);
      // It was saved, although the response was lost.
      if (sentAs && names.includes(sentAs)) unsent.clear();
      if (names.length) local.set('degreeOrDesignatonName', JSON.stringify(names));
      else local.remove('degreeOrDesignatonName');
    } catch (error) {
      reportFailure('Loading the entries of a section', error);
      if (isNewest()) this.failed.set(true);
    }
  }
}
