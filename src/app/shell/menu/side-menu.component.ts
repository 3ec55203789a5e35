import { ChangeDetectionStrategy, Component, inject, output, signal } from '@angular/core';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { StudentDetails } from '@app/core/api/account/student-details';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { local } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { MenuController } from '@ionic/angular/menu-controller';
import { chevronForward, close, downloadOutline, logOutOutline, settingsOutline } from 'ionicons/icons';
import { topRowReport } from '../frame/top-row-report';
import { skippedUpdate } from '../updates/update-rules';
import { UpdateOffer } from '../updates/update-offer';
import { MenuActions } from './menu-actions';
import { type MenuSections, menuSections } from './menu-sections';

const { screen, event_name, uxCamScreen } = AnalyticsConstants;
const MENU = 'menu-wrapper';

/** The home page's menu. Its entries come from the page layout. */
@Component({
  selector: 'app-side-menu',
  imports: [Icon, IonButton, IonButtons, IonContent, IonHeader, IonMenu, IonToolbar],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './side-menu.component.html',
  styleUrl: './side-menu.component.css',
})
export class SideMenuComponent {
  private readonly menu = inject(MenuController);
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly actions = inject(MenuActions);
  private readonly updateOffer = inject(UpdateOffer);
  protected readonly student = inject(StudentDetails);

  readonly closed = output<void>();

  private opening?: Promise<boolean>;
  /** True from a tap on an entry until the menu has closed. */
  private readonly leaving = signal(false);
  /** True from the start of the opening animation to the end of the closing one. */
  readonly isOnScreen = signal(false);
  protected readonly otherApp = 'Tanvo by Uvo app';
  protected readonly sections = signal<MenuSections | null>(null);
  protected readonly hasUpdate = signal(false);
  protected readonly latestVersion = signal('');
  protected readonly icons = { chevronForward, close, downloadOutline, logOutOutline, settingsOutline };

  show(): void {
    this.opening = this.menu.open(MENU);
  }

  /**
   * The layout may arrive after start-up; entries that are already loaded are kept. Without a layout the menu still
   * offers sign-out.
   */
  protected async readState(): Promise<void> {
    this.latestVersion.set(local.get('latestVersion') ?? '');
    this.hasUpdate.set(skippedUpdate()?.isSkipTrue === 'true');
    if (this.sections()?.lists.length) return;
    const modules = await this.uiUtil.getModuleData('app-page-hamburger', '', 'menu');
    this.sections.set(menuSections(modules ?? []));
  }

  protected open(name: string): void {
    this.leaveTo(() => this.actions.run(name));
  }

  protected openSettings(): void {
    this.leaveTo(() => this.actions.openSettings());
  }

  protected offerUpdate(): void {
    this.leaveTo((closed) => void closed.then(() => this.updateOffer.ask()));
  }

  protected logOut(): void {
    this.leaveTo((closed) => void closed.then(() => this.actions.run('log out')));
  }

  /** Ionic ignores a close while the menu is still opening. */
  async close(): Promise<void> {
    await this.opening;
    await this.menu.close(MENU);
  }

  /**
   * A quick second tap still hits the entries; it must not share or open the store again. A popup opens once the menu
   * has `closed`: the menu would make the pages behind it readable for screen readers again.
   */
  private leaveTo(action: (closed: Promise<void>) => void): void {
    if (this.leaving()) return;
    this.leaving.set(true);
    action(this.close().finally(() => this.leaving.set(false)));
  }

  /**
   * Called for the tap on the menu button too, so an opening by the button counts twice: the dashboards expect that.
   */
  noteOpening(): void {
    this.analytics.track(
      topRowReport('Hamburger', ClickStreamEventTypes.HamburgerClicked, event_name.homescreen_hb_menu),
    );
    this.analytics.track({
      screen: screen.menu,
      uxcamScreen: uxCamScreen.menu,
      uxcam: [UxCamEvents.menuButtonClicked, { button: 'menu' }],
    });
  }
}
