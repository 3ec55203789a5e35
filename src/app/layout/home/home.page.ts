import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  viewChild,
  ViewContainerRef,
  type OnInit,
} from '@angular/core';
import { Router } from '@angular/router';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { FirstName } from '@app/core/student/identity/first-name';
import { local, session } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { paths } from '@app/core/base/routing/paths';
import { targetPath } from '@app/core/base/page-visits/watch-page';
import { ModuleHost } from '@app/layout/module-host';
import { MicroModulesService } from '@app/layout/registries/micro-modules.service';
import { Glide } from '@app/ui/glide.directive';
import { Icon } from '@app/ui/icon';
import { idle } from '@app/ui/idle';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { searchOutline } from 'ionicons/icons';

const { screen, event_name, category, uxCamScreen } = AnalyticsConstants;

/** The first page of a signed-in student. Its widgets are the ones that the page layout names. */
@Component({
  selector: 'app-home',
  imports: [Glide, Icon, IonButton, IonButtons, IonContent, IonHeader, IonToolbar],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './home.page.html',
  styleUrl: './home.page.css',
})
export class HomePage implements OnInit, AfterViewInit {
  private readonly uiUtil = inject(UiUtilService);
  private readonly microModules = inject(MicroModulesService);
  private readonly signUpService = inject(SignUpService);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  private readonly container = viewChild.required('widgets', { read: ViewContainerRef });
  private readonly host = computed(() => new ModuleHost(this.container()));
  /** From the student's record, which `StudentDetails` loads from the backend. */
  protected readonly firstName = inject(FirstName);
  private isNew = true;
  protected readonly icons = { searchOutline };

  ngOnInit(): void {
    this.analytics.track({ screen: [screen.home_screen, screen.home, 'discover'] });
  }

  /** A new page is built during its enter transition. */
  ngAfterViewInit(): void {
    void this.build();
  }

  /** Every later entry rebuilds the page, so that it shows what has changed elsewhere. */
  async ionViewDidEnter(): Promise<void> {
    if (!this.isNew) return this.build();
    this.isNew = false;
    await idle();
    if (session.get('isLoggedIn') === null) this.signUpService.updateStuentProfile();
  }

  private async build(): Promise<void> {
    this.firstName.refresh();
    const modules = this.uiUtil.getModuleData('app-page-home', '', 'homepage');
    this.uiUtil.setVisibleTabActive('discover');
    const path = targetPath(this.router);
    await this.host().renew(modules, this.microModules.getHomePageModules(), {
      hasLeft: () => targetPath(this.router) !== path,
    });
  }

  protected search(): void {
    this.analytics.track({
      clickStream: [
        { pageName: 'home Nav Tab', actionType: 'Interaction', CTATitle: 'Search' },
        screen.home_screen,
        ClickStreamEventTypes.Search_Clicked,
      ],
      firebase: [event_name.search, { Category: category.search, pageName: screen.search }],
      uxcamScreen: uxCamScreen.discover,
      uxcam: UxCamEvents.discover_search_box_clicked,
    });
    // This flag makes the search page focus its input.
    local.set('focusIndic', 'true');
    void this.router.navigateByUrl(paths.omniSearch);
  }
}
