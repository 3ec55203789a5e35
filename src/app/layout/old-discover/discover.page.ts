import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  type OnInit,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { AdjustTokens } from '@app/core/tracking/attribution/adjust-tokens';
import { session } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { IonContent } from '@ionic/angular/ion-content';
import { ModuleHost } from '../module-host';
import { MicroModulesService } from '../registries/micro-modules.service';

const { screen } = AnalyticsConstants;

/** An earlier home page, made of the widgets of detail pages. Nothing links to it; only old URLs open it. */
@Component({
  selector: 'app-discover',
  imports: [IonContent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<ion-content
    ><div class="uvo-widgets"><ng-container #widgets /></div
  ></ion-content>`,
})
export class DiscoverPage implements OnInit {
  private readonly uiUtil = inject(UiUtilService);
  private readonly microModules = inject(MicroModulesService);
  private readonly signUpService = inject(SignUpService);
  private readonly analytics = inject(AnalyticsService);

  private readonly container = viewChild.required('widgets', { read: ViewContainerRef });
  private readonly host = computed(() => new ModuleHost(this.container()));

  ngOnInit(): void {
    this.analytics.track({
      screen: screen.discover,
      clickStream: [{}, screen.discover, ClickStreamEventTypes.HomePage_Viewed],
      attribution: AdjustTokens.discover,
    });
    if (session.get('isLoggedIn') === null) this.signUpService.updateStuentProfile();
  }

  async ionViewDidEnter(): Promise<void> {
    const modules = this.uiUtil.getModuleData('app-page-discover', '', 'discover');
    this.uiUtil.setVisibleTabActive('discover');
    await this.host().renew(modules, this.microModules.getAllMicroModules());
  }
}
