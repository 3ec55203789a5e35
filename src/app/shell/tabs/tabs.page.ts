import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { local, session } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { isBack } from '@app/core/base/page-visits/coming-back';
import { paths } from '@app/core/base/routing/paths';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { IonTabs } from '@ionic/angular/ion-tabs';
import {
  checkmarkCircle,
  checkmarkCircleOutline,
  clipboard,
  clipboardOutline,
  flash,
  flashOutline,
  heart,
  heartOutline,
  home,
  homeOutline,
  school,
  schoolOutline,
} from 'ionicons/icons';
import { skip } from 'rxjs';
import { FirstScreen } from '../start-up/first-screen';
import { TabKeysDirective } from './tab-keys.directive';
import { tabReports } from './tab-reports';
import { coursesHighlight, tabToHighlight } from './tab-highlight';

interface EnteringPage {
  ionViewWillEnter?(): void;
  ionViewDidEnter?(): void;
}

const { screen, event_name } = AnalyticsConstants;

/** The bottom tab bar, with every page of /home above it. */
@Component({
  selector: 'app-tabs',
  imports: [Icon, IonButton, IonLabel, IonTabBar, IonTabButton, IonTabs, TabKeysDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(document:click)': 'onClickOutside($event.target)' },
  templateUrl: './tabs.page.html',
  styleUrl: './tabs.page.css',
})
export class TabsPage {
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);
  private readonly firstScreen = inject(FirstScreen);
  protected readonly router = inject(Router);
  protected readonly paths = paths;

  private readonly tabs = viewChild.required(IonTabs);
  private pageInView: unknown;
  /** The page that was visible when another page covered the tab bar. */
  private covered: unknown;
  private returnsTo: EnteringPage | null = null;

  /** The tab buttons wait for it, because a slow phone takes long to create them. */
  protected readonly firstScreenIsDrawn = signal(false);
  protected readonly highlightTab = signal('');
  protected readonly showShortListInfoModal = signal(false);
  protected readonly oipCountryEnabled = signal(local.get('oipCountryEnabled'));
  protected readonly samEnabledCountry = signal(local.get('samEnabledCountry'));
  private readonly studylevel = signal('');
  private studyLevelId = '';
  protected readonly hasQuickMatch = computed(
    () => this.oipCountryEnabled() === 'Y' && ['Postgraduate', 'Undergraduate'].includes(this.studylevel()),
  );
  protected readonly icons = {
    checkmarkCircle,
    checkmarkCircleOutline,
    clipboard,
    clipboardOutline,
    flash,
    flashOutline,
    heart,
    heartOutline,
    home,
    homeOutline,
    school,
    schoolOutline,
  };

  constructor() {
    this.analytics.screenView(screen.Bottom_Nav_Bar);
    void this.loadFlags();
    void this.firstScreen.drawn.then(() => this.firstScreenIsDrawn.set(true));
    // Skips the replayed value, which is an old hint.
    this.uiUtil.shortListPopupFlag
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((show) => this.showShortListInfoModal.set(show));
    this.uiUtil.zipwayShowhide
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.oipCountryEnabled.set(local.get('oipCountryEnabled')));
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      const highlight = event instanceof NavigationEnd ? coursesHighlight(event.urlAfterRedirects) : null;
      if (highlight === null) return;
      this.uiUtil.setVisibleTabActive(highlight);
      void this.readHighlight();
    });
    afterNextRender(() => {
      const { outlet } = this.tabs();
      // An update page may have replaced the tabs before their first page was activated.
      outlet.stackDidChange.subscribe(() => {
        this.pageInView = outlet.isActivated ? outlet.component : undefined;
        // A page of the same tab brings no tab change, and Android's Back no tap.
        void this.readHighlight();
      });
    });
  }

  /** By now the outlet has deactivated its page. */
  ionViewWillLeave(): void {
    this.covered = this.pageInView;
  }

  /**
   * When a page above the tab bar closes, Ionic notifies only this component. The event is forwarded to the visible
   * page, but only if it was there before: a newly opened page gets its own events.
   */
  ionViewWillEnter(): void {
    const { outlet } = this.tabs();
    const page = outlet.isActivated ? outlet.component : undefined;
    this.returnsTo = page && page === this.covered ? (page as EnteringPage) : null;
    this.returnsTo?.ionViewWillEnter?.();
    // On a page that the course has opened, the hint would cover the buttons.
    if (!isBack(this.router)) this.showShortListInfoModal.set(false);
  }

  ionViewDidEnter(): void {
    this.returnsTo?.ionViewDidEnter?.();
    this.returnsTo = null;
  }

  /** A page of another tab becomes visible; `tab` is the first segment of its URL after /home. */
  protected async tabChange(tab: string): Promise<void> {
    await this.readFlags();
    const highlight = tabToHighlight(tab, this.samEnabledCountry());
    const shown = highlight && this.router.url.includes('short-list') ? 'short-list' : tab;
    if (highlight) this.uiUtil.setVisibleTabActive(coursesHighlight(this.router.url) ?? shown);
    await this.readHighlight();
    const context = {
      studentId: this.getUDIDService.getUuids().student_uuid ?? '',
      studyLevel: this.studylevel(),
      studyLevelId: this.studyLevelId,
    };
    await this.firstScreen.settled;
    for (const report of tabReports[shown]?.(context) ?? []) this.analytics.track(report);
  }

  protected async navigateToHome(): Promise<void> {
    this.uiUtil.setVisibleTabActive('discover');
    await this.router.navigateByUrl(paths.home, { replaceUrl: true });
  }

  protected async navigateToOmniSearch(): Promise<void> {
    this.uiUtil.setVisibleTabActive('course-list');
    await this.readHighlight();
    await this.router.navigateByUrl(paths.courseList);
  }

  protected navigateToShortlist(): void {
    this.analytics.track({
      uxcam: UxCamEvents.nav_shortlist,
      firebase: [event_name.navigation_shortlist, { pageName: screen.Bottom_Nav_Bar }],
      clickStream: [
        { actionType: 'Interaction', CTATitle: 'Shortlist', pageName: screen.navigation },
        screen.navigation,
        'ShortlistIconClicked',
      ],
    });
    this.uiUtil.setVisibleTabActive('short-list');
  }

  protected closeShortListPopup(): void {
    this.showShortListInfoModal.set(false);
    session.set('shortListPopupClicked', 'true');
  }

  /** Other pages mark their tab without a tab change: the mark shows at the next tap. */
  protected async onClickOutside(target: EventTarget | null): Promise<void> {
    // The page that sets the hint covers the tab bar, and its arrow leads to it.
    if (target instanceof Element && target.closest('app-tabs') && !target.closest('.shortlist_popup'))
      this.showShortListInfoModal.set(false);
    await this.readHighlight();
  }

  private async readHighlight(): Promise<void> {
    const tab = (await this.storage.get('visibleTabName')) ?? '';
    // With the in-app application the tracker has no tab of its own.
    this.highlightTab.set(tab === 'my-journey' && this.samEnabledCountry() === 'Y' ? 'my-apply' : tab);
  }

  /** The first screen can do with the stored flags. Soon after a sign-in there may be none, and pages lack parts then. */
  private async loadFlags(): Promise<void> {
    if (!isBlankOrNull(local.get('samEnabledCountry'))) await this.firstScreen.settled;
    await this.analytics.getFunctionalUserAttributes();
    await this.readFlags();
  }

  private async readFlags(): Promise<void> {
    this.samEnabledCountry.set(local.get('samEnabledCountry'));
    this.oipCountryEnabled.set(local.get('oipCountryEnabled'));
    const level = (await this.storage.get('UserPreferences'))?.preferredStudyLevel?.[0];
    if (!level) return;
    this.studylevel.set(level.study_level_name);
    this.studyLevelId = level.study_level_id;
  }
}
