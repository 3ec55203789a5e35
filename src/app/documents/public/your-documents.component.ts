import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { pathOf, paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { Icon } from '@app/ui/icon';
import { TabStrip } from '@app/ui/tabs/tab-strip';
import type { DocumentStatusData, DocumentTypeEntry } from '@wire/documents';
import { documentTextOutline, lockClosedOutline } from 'ionicons/icons';
import { defer, filter, map, mergeWith, type Observable, startWith, Subject, switchMap, timer } from 'rxjs';
import { statusTag } from '../info/status-tag';
import { DocumentAnalytics, NO_FILES, SCREEN_NAME } from '../state/document-analytics';
import { OpenDocument } from '../state/open-document';
import { DocumentUploadService } from '../upload/document-upload.service';

/** The backend needs this long to show a fresh upload in the list. */
const AFTER_UPLOAD_MS = 5000;

/** The student's documents with their status: a tab of the profile, and a step of the application. */
@Component({
  selector: 'app-your-documents',
  imports: [Icon, LoadFailedComponent, TabStrip, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './your-documents.component.html',
  styles: `
    :host {
      display: block;
    }
    .uvo-note,
    .uvo-card {
      margin: var(--uvo-space-4) var(--uvo-gutter);
    }
    .uvo-note {
      margin-bottom: 0;
    }
    /* With large text the tag moves under the name. */
    .uvo-rows > button {
      flex-wrap: wrap;
      justify-content: end;
      row-gap: var(--uvo-space-1);
    }
    .uvo-rows > * > :nth-child(2) {
      flex: 1 1 6rem;
      min-width: 0;
    }
    .uvo-bone:last-child {
      width: 72px;
      height: 26px;
      border-radius: var(--uvo-radius-full);
    }
  `,
})
export class YourDocumentsComponent {
  /** Set only by the profile page. Its content is not used: the module comes from the layout of the apply page. */
  readonly componentData = input<ComponentData>();

  private readonly microService = inject(MicroService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly openDocument = inject(OpenDocument);
  private readonly analytics = inject(DocumentAnalytics);
  private readonly router = inject(Router);

  private readonly hostPath = pathOf(
    this.router.currentNavigation()?.finalUrl?.toString() ?? this.router.url,
  );
  /** The time from which the backend's list includes the last upload. */
  private currentAt = 0;
  private readonly module = signal<ComponentData | undefined>(undefined);
  private readonly profileTabs = toSignal(this.uiUtil.userProfileData);
  /** On the profile page, another tab may be in view. */
  protected readonly showHideComponents = computed(
    () => !this.componentData() || this.profileTabs()?.documents || local.get('samEnabledCountry') === 'Y',
  );
  /** The categories don't filter: every tab shows the whole list. */
  protected readonly tabs = computed(() =>
    (this.module()?.moduleData ?? []).map((one, index) => ({
      title: one['display-name'] ?? '',
      id: `dms-displayName${index}`,
    })),
  );
  /** Undefined until the first answer. */
  protected readonly documents = signal<DocumentTypeEntry[] | undefined>(undefined);
  /** The list is known to be out of date, so placeholders take its place. */
  protected readonly isOutdated = signal(false);
  protected readonly failed = signal(false);
  protected readonly retries$ = new Subject<void>();
  protected readonly placeholders = Array.from({ length: 6 });
  protected readonly statusTag = statusTag;
  protected readonly icons = { documentTextOutline, lockClosedOutline };

  constructor() {
    inject(AnalyticsService).screenView(SCREEN_NAME);
    // The application step stays alive while a document is open, so its list reloads on each return. The profile page
    // creates a new list instead, and the old one must leave `confirmPage` to it.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd && !this.componentData()),
        mergeWith(inject(DocumentUploadService).completed$),
        filter(() => pathOf(this.router.url) === this.hostPath),
        mergeWith(this.retries$),
        startWith(null),
        switchMap(() => this.whenListIsCurrent()),
        switchMap(() => this.getDocumentsData()),
        takeUntilDestroyed(),
      )
      .subscribe((status) => this.show(status));
  }

  protected navigateToDocInfo(entry: DocumentTypeEntry): void {
    this.openDocument.open(entry);
    void this.router.navigateByUrl(paths.documentInfo);
  }

  private whenListIsCurrent(): Observable<unknown> {
    this.failed.set(false);
    if (local.get('confirmPage') === 'true') {
      this.currentAt = Date.now() + AFTER_UPLOAD_MS;
      this.isOutdated.set(true);
    }
    local.remove('confirmPage');
    local.remove('DocDataFlag');
    return defer(() => this.uiUtil.getModuleData('app-page-apply', '', 'apply')).pipe(
      map((modules) =>
        this.module.set(modules?.find(({ moduleName }) => moduleName.includes('app-module-documents'))),
      ),
      switchMap(() => timer(Math.max(0, this.currentAt - Date.now()))),
    );
  }

  private async getDocumentsData(): Promise<DocumentStatusData | undefined> {
    const module = this.module();
    const name = module?.moduleData.map((one) => one['component-name']).find((one) => one.includes('status'));
    if (!module || !name) return undefined;
    try {
      const request = componentRequest(module, { country: '', topic: '' });
      return await this.microService.getComponentContent(request, 'document-status', name);
    } catch (error) {
      reportFailure('Loading the documents', error);
      return undefined;
    }
  }

  private show(status: DocumentStatusData | undefined): void {
    this.failed.set(!status);
    if (!status) return;
    this.isOutdated.set(false);
    const documents = status.data?.documents ?? [];
    this.documents.set(documents);
    this.analytics.firebase('doc_manager_profile');
    this.analytics.viewed('User Profile', {
      ...NO_FILES,
      sectionName: 'profile your documents',
      docName: documents.map(({ documentName }) => documentName).join(','),
      docType: '',
      docCategory: '',
    });
  }
}
