import {
  ChangeDetectionStrategy,
  Component,
  type ComponentRef,
  inject,
  Injector,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { Router } from '@angular/router';
import { isKnown } from '@app/core/student/identity/signed-in';
import { OverlayControllers } from '@app/core/base/overlay/overlay-controllers';
import { local, session } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { DeviceInformation } from '@app/platform/device-information';
import { uuidV4 } from '@app/platform/secure-random';
import { SplashScreen } from '@app/platform/splash-screen';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { areas } from './area-routes';
import { NavigationLog } from './navigation/navigation-log';
import { FirstScreen } from './start-up/first-screen';
import { ImportRecovery } from './start-up/import-recovery';
import { installationId } from './start-up/installation-id';
import { loadBackground } from './start-up/start-up';

/** How long the native splash screen stays. */
const SPLASH_DURATION_MS = 1500;
/** The tab bar with all pages above it, which to this outlet are one page. */
const TABS = '/home';

/** The one root component: every page is shown in its outlet. What it draws over the pages comes after the first screen. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-app>
      <ion-router-outlet
        id="pages"
        [swipeGesture]="false"
        (stackWillChange)="keepTabs($event.enteringView.url)"
        (stackDidChange)="keepUpdated($event.enteringView.ref)"
      />
      <ng-container #frame />
    </ion-app>
  `,
})
export class AppComponent {
  private readonly device = inject(DeviceInformation);
  private readonly splashScreen = inject(SplashScreen);
  private readonly overlays = inject(OverlayControllers);
  private readonly imports = inject(ImportRecovery);
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly navController = inject(NavController);
  private readonly outlet = viewChild.required(IonRouterOutlet);
  private readonly frame = viewChild.required('frame', { read: ViewContainerRef });

  /** A reload, such as the one that ends a sign-out, goes on with the same run. */
  private readonly isNewRun = isBlankOrNull(session.get('correlation_id'));

  constructor() {
    local.set('isLoggedIn', isKnown());
    local.set('isDeepLink', false);
    this.identify();
    inject(NavigationLog).start();
    setTimeout(() => void this.splashScreen.hide(), SPLASH_DURATION_MS);
    void this.imports
      .withRetry(loadBackground)
      .then((background) => this.injector.get(background).begin(this.isNewRun));
    void inject(FirstScreen).settled.then(() => this.loadTheRest());
  }

  /**
   * Ionic takes Back to a page that it has closed meanwhile, such as a course, for a new start, and destroys the tabs
   * with the student's lists. As a step forward, that page opens above them.
   */
  protected keepTabs(entering: string): void {
    const navigation = this.router.currentNavigation();
    if (navigation?.trigger !== 'popstate' || entering === TABS) return;
    const leavesTabs = this.outlet().getLastUrl() === TABS;
    // The page in view would be destroyed too.
    if (leavesTabs) navigation.extras.replaceUrl = false;
    this.navController.setDirection('forward', !leavesTabs, 'back');
  }

  /**
   * After a tap and two presses of Back within one transition, Ionic detaches the tabs from change detection although they
   * are in view: it compares their URL, /home, with the whole address.
   */
  protected keepUpdated({ changeDetectorRef }: ComponentRef<unknown>): void {
    changeDetectorRef.reattach();
  }

  /** Creates the ids of this run and this installation, which requests carry. */
  private identify(): void {
    if (this.isNewRun) session.set('correlation_id', uuidV4());
    if (local.get('mobileID') !== null) return;
    const id = installationId(this.device.facts);
    if (id !== undefined) local.set('mobileID', id);
  }

  private async loadTheRest(): Promise<void> {
    void this.imports.withRetry(areas.PageNotFoundPageModule);
    const { Frame } = await this.imports.withRetry(() => import('./frame/frame'));
    this.frame().createComponent(Frame);
    await this.imports.withRetry(() => this.overlays.fetch());
    document.querySelector('link[rel=icon]')?.setAttribute('href', 'assets/logo.svg');
  }
}
