import { ChangeDetectionStrategy, Component, computed, inject, type OnDestroy, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, NavigationStart, Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { LatestResult } from '@app/core/base/async/latest-result';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { isBack } from '@app/core/base/page-visits/coming-back';
import { Labels } from '@app/core/base/labels/labels';
import { paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { PopupHeader } from '@app/ui/popup-header';
import { TabStrip } from '@app/ui/tabs/tab-strip';
import { IonContent } from '@ionic/angular/ion-content';
import { filter } from 'rxjs';
import { profileReports } from '../reports';
import { ProfileRequests } from '../requests/profile-requests';
import { ProfileModuleComponent } from './profile-module.component';
import {
  DETAILS_MODULE,
  DOCUMENTS_MODULE,
  hasDocumentsTab,
  landingOf,
  sectionFlags,
  tabLabel,
  tabsOf,
} from './profile-tabs';
import { StudentSummary } from './student-summary';
import { StudentSummaryComponent } from './student-summary.component';

/** The student's own page. The layout decides its tabs; a section is created when it is first selected in a visit. */
@Component({
  selector: 'app-user-profile',
  imports: [
    IonContent,
    LoadFailedComponent,
    PopupHeader,
    ProfileModuleComponent,
    StudentSummaryComponent,
    TabStrip,
  ],
  providers: [StudentSummary],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './user-profile.page.html',
  styleUrl: './user-profile.page.css',
})
export class UserProfilePage implements OnDestroy {
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly requests = inject(ProfileRequests);
  private readonly student = inject(StudentSummary);
  private readonly labels = inject(Labels);
  private readonly router = inject(Router);

  protected readonly header = new LatestResult('the profile header', () => this.requests.headerTitle());
  private readonly userProfileStructure = signal<ComponentData[]>([]);
  protected readonly componentsLoaded = signal<ComponentData[]>([]);
  protected readonly lacksLayout = signal(false);
  protected readonly shownModule = signal('');
  protected readonly detailsShown = computed(() => this.shownModule() === DETAILS_MODULE);
  protected readonly tabs = computed(() =>
    this.userProfileStructure().map((module) => ({
      id: `profile-${module.moduleName}`,
      title: this.labels.text(tabLabel(module)),
    })),
  );
  protected readonly activeIndex = computed(() =>
    this.userProfileStructure().findIndex(({ moduleName }) => moduleName === this.shownModule()),
  );

  private readonly visits = new NewestOnly();
  /** The section that the query asks for and that has not been opened yet. */
  private tabToload = '';
  private isVisiting = false;
  /** This page's URL when the student last navigated away from it. */
  private urlWhenLeft = '';

  constructor() {
    this.analytics.track(profileReports.opened);
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => (this.tabToload = query.get('tabToLoad') ?? ''));
    void this.requests.loadQualifications();
    let isFromHere = false;
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      const { url } = this.router;
      if (event instanceof NavigationStart) {
        isFromHere = url.startsWith(paths.profile);
        if (isFromHere) this.urlWhenLeft = url;
      }
      // The prompt in the rewards section leads to a section of the same page, which is not entered again.
      if (event instanceof NavigationEnd && isFromHere && url.endsWith('tabToLoad=update_phoneNumber'))
        void this.openAnew(DETAILS_MODULE);
    });
    this.uiUtil.isUserDetailsUpdated
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => void this.student.getUserName());
  }

  /**
   * The return from a page that lay over the tab bar, such as the qualification editor, goes on with the visit. So does
   * a link to the profile, unless it asks for a section.
   */
  ionViewWillEnter(): void {
    const isReturn = isBack(this.router) || !this.tabToload;
    if (this.isVisiting && isReturn && this.router.url === this.urlWhenLeft) return;
    this.isVisiting = true;
    this.uiUtil.setVisibleTabActive('profile');
    this.componentsLoaded.set([]);
    this.shownModule.set('');
    void this.student.getUserName();
    void this.student.checkEmail();
    void this.header.load();
    void this.getData();
  }

  ionViewWillLeave(): void {
    this.isVisiting = false;
    this.visits.cancel();
  }

  ngOnDestroy(): void {
    this.visits.cancel();
    this.uiUtil.isUserDetailsUpdated.next(false);
    this.uiUtil.userProfileObj.next(sectionFlags());
  }

  protected getActiveSlideIndex(index: number): void {
    const module = this.userProfileStructure()[index];
    this.select(module);
    if (module?.moduleName === DOCUMENTS_MODULE) this.analytics.track(profileReports.documentsTab);
  }

  protected async getUserdetails(): Promise<void> {
    this.select((await this.modules()).find(({ moduleName }) => moduleName.includes(DETAILS_MODULE)));
  }

  protected backbtn(): void {
    void this.router.navigateByUrl(paths.home);
  }

  protected async getData(): Promise<void> {
    const isCurrent = this.visits.start();
    this.userProfileStructure.set([]);
    this.lacksLayout.set(false);
    const modules = await this.modules();
    this.lacksLayout.set(!modules.length);
    const flags = { hasLead: local.get('hasOrlixAppLead'), appliesInApp: local.get('samEnabledCountry') };
    const withDocuments = await hasDocumentsTab(flags, async () => {
      await this.analytics.getFunctionalUserAttributes();
      return local.get('hasOrlixAppLead');
    });
    if (!isCurrent()) return;

    const tabs = tabsOf(modules, withDocuments);
    this.userProfileStructure.set(tabs);
    const landing = landingOf(tabs, this.tabToload);
    if (landing === -1) return;
    if (landing === 'details') await this.getUserdetails();
    else this.select(tabs[landing]);
    this.tabToload = '';
  }

  /** The cards load when they are created. */
  private async openAnew(moduleName: string): Promise<void> {
    this.tabToload = '';
    this.componentsLoaded.set([]);
    this.select((await this.modules()).find((module) => module.moduleName === moduleName));
  }

  private select(module: ComponentData | undefined): void {
    const name = module?.moduleName ?? '';
    this.shownModule.set(name);
    this.uiUtil.userProfileObj.next(sectionFlags(name));
    // A link to the documents comes from the terms check itself.
    if (name === DOCUMENTS_MODULE && !this.tabToload) void this.uiUtil.navigateToProfilePage();
    if (module && !this.componentsLoaded().some(({ moduleName }) => moduleName === name))
      this.componentsLoaded.update((loaded) => [...loaded, module]);
  }

  private async modules(): Promise<ComponentData[]> {
    return (await this.uiUtil.getModuleData('app-page-user-profile', '', 'userProfile')) ?? [];
  }
}
