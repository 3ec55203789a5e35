import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { HeaderRequest } from '@app/core/api/component-data/header-request';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { LatestResult } from '@app/core/base/async/latest-result';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { Icon } from '@app/ui/icon';
import { SunObject } from '@app/ui/sun-object';
import { IonHeader } from '@ionic/angular/ion-header';
import { arrowBack } from 'ionicons/icons';
import { uvoReports } from './reports';
import { isUvoVariant } from './reward-rules';

@Component({
  selector: 'app-kestrin-zesora-header',
  imports: [Icon, IonHeader, LoadFailedComponent, SunObject],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-header role="none">
      <div class="uvo-band">
        <button type="button" class="uvo-round" aria-label="Back" (click)="backbtn()">
          <uvo-icon [of]="icons.arrowBack" />
        </button>
        <uvo-sun-object art="gift" />
        @if (headerData.value()?.headerTitle; as title) {
          <h1>{{ title }}</h1>
        }
      </div>
    </ion-header>
    @if (headerData.failed()) {
      <app-load-failed brief (retried)="headerData.load()" />
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: calc(18px + var(--uvo-space-3));
    }
    .uvo-band {
      grid-template-columns: minmax(0, 1fr) auto;
    }
    uvo-sun-object {
      grid-area: 1 / 2 / 3;
      border: 0;
    }
    h1 {
      align-self: end;
    }
    /* Large text needs the whole width. */
    @container app (max-width: 18rem) {
      uvo-sun-object {
        display: none;
      }
      h1 {
        grid-column: 1 / -1;
      }
    }
  `,
})
export class KestrinZesoraHeaderComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly headerRequest = inject(HeaderRequest);
  private readonly microService = inject(MicroService);
  private readonly storage = inject(KeyValueStorage);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  protected readonly headerData = new LatestResult('the rewards header', async () => {
    const request = await this.headerRequest.build(this.componentData());
    const geographic_id = await this.storage.get('countryCode');
    return this.microService.getComponentContent({ ...request, geographic_id }, 'rewards/title');
  });
  protected readonly icons = { arrowBack };

  ngOnInit(): void {
    if (isUvoVariant(this.componentData())) this.analytics.track(uvoReports.opened);
    void this.headerData.load();
  }

  protected backbtn(): void {
    if (isUvoVariant(this.componentData())) this.analytics.track(uvoReports.back);
    void this.router.navigateByUrl('/');
  }
}
