import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { StudentDetails } from '@app/core/api/account/student-details';
import { isKnown } from '@app/core/student/identity/signed-in';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Popups } from '@app/core/base/overlay/popups';
import { local } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { VerificationChecks } from '@app/core/flows/verification/verification-checks';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { pathOf, paths } from '@app/core/base/routing/paths';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { DeviceInformation } from '@app/platform/device-information';
import { PushMessages } from '@app/platform/push-messages';
import { Icon } from '@app/ui/icon';
import { menuOutline, notificationsOutline } from 'ionicons/icons';
import { fromEvent } from 'rxjs';
import { SideMenuComponent } from '../menu/side-menu.component';
import { isHome } from '../navigation/is-home';
import { type FinishedNavigation, NavigationLog } from '../navigation/navigation-log';
import { UpdateOffer } from '../updates/update-offer';
import { topRowReport } from './top-row-report';

const { event_name } = AnalyticsConstants;

const ONBOARDING = ['/on-boarding-welcome', '/get-start', '/on-boarding-user-demo'];

/**
 * What is drawn over the pages: the menu and bell in the home page's top row, and the screen shown during an update.
 */
@Component({
  selector: 'app-frame',
  imports: [Icon, SideMenuComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './frame.html',
  styleUrl: './frame.css',
})
export class Frame {
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly popups = inject(Popups);
  private readonly verification = inject(VerificationChecks);
  private readonly push = inject(PushMessages);
  private readonly studentDetails = inject(StudentDetails);
  private readonly updateOffer = inject(UpdateOffer);
  private readonly router = inject(Router);
  private readonly device = inject(DeviceInformation);

  protected readonly sideMenu = viewChild(SideMenuComponent);
  private readonly menuButton = viewChild<ElementRef<HTMLElement>>('menuButton');
  private url = '';

  protected readonly menu = signal(false);
  /** A browser has no message inbox. */
  protected readonly bell = signal(false);
  /** A popup hides the bell. */
  protected readonly bellHidden = signal(false);
  protected readonly updating = toSignal(this.uiUtil.bgPushLoaderFlag, { requireSync: true });
  protected readonly unread = signal(0);
  protected readonly bellLabel = computed(() =>
    this.unread() > 0 ? `Messages, ${this.unread()} unread` : 'Messages',
  );
  protected readonly icons = { menuOutline, notificationsOutline };

  constructor() {
    inject(NavigationLog)
      .finished$.pipe(takeUntilDestroyed())
      .subscribe((navigation) => void this.follow(navigation));
    fromEvent(window, 'inbox-count')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.countUnread());
    this.uiUtil.belliconVisiblity
      .pipe(takeUntilDestroyed())
      .subscribe((hidden) => this.bellHidden.set(hidden));
    this.analytics.hamMenuSubject
      .pipe(takeUntilDestroyed())
      .subscribe((wanted) => wanted && this.sideMenu()?.show());
  }

  protected openMenu(): void {
    this.sideMenu()?.noteOpening();
    this.sideMenu()?.show();
  }

  /** A popup that a menu entry has opened keeps the focus. */
  protected restoreFocus(): void {
    const focused = document.activeElement;
    if (focused === document.body || focused?.closest('ion-menu')) this.menuButton()?.nativeElement.focus();
  }

  protected openInbox(): void {
    this.analytics.track(
      topRowReport(
        'notification',
        ClickStreamEventTypes.notificationClicked,
        event_name.homescreen_notification,
      ),
    );
    this.push.openInbox();
  }

  private async follow({ url, previous }: FinishedNavigation): Promise<void> {
    const atHome = isHome(url);
    this.url = url;
    this.menu.set(atHome);
    this.countUnread();
    if (!atHome) {
      this.bell.set(false);
      void this.sideMenu()?.close();
      return;
    }
    if (ONBOARDING.includes(pathOf(previous))) await this.inviteToVerify();
    // "/home" is where sign-in and onboarding end: there the bell shows behind their last popup, too.
    const covered = pathOf(url) !== paths.home && (await this.popups.isModalOpen());
    if (this.url !== url) return;
    this.bell.set(isKnown() && !covered && !this.device.isBrowser);
    this.bellHidden.set(false);
    void this.studentDetails.refresh();
    void this.updateOffer.consider();
  }

  private countUnread(): void {
    this.unread.set(Number.parseInt(local.get('inboxCount') ?? '', 10) || 0);
  }

  private async inviteToVerify(): Promise<void> {
    const hasLeft = watchPage(this.router);
    try {
      if (await this.verification.isEmailVerified()) return;
      // The invitation must not open over what the student has opened meanwhile.
      if (!(await hasLeft()) && !this.popups.hasModal) await this.verification.invite();
    } catch (error) {
      reportFailure('Checking the e-mail verification', error);
    }
  }
}
