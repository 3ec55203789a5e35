import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { BackendText } from '@app/core/base/links/backend-text';
import { ExternalLinks, webUrl } from '@app/core/base/links/external-links';
import { Popups } from '@app/core/base/overlay/popups';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { englishTestAppLinkDomain } from '@app/core/tracking/attribution/adjust-tokens';
import { InAppBrowser } from '@app/platform/in-app-browser';
import { InstitutionLogo } from '@app/ui/institution-logo';
import { Picture } from '@app/ui/picture';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { RewardOffer } from '@wire/rewards';
import { offerReports, uvoReports, zesoraReports } from './reports';
import { isLinkOfApp, type RewardsSection } from './reward-rules';

/** One offer with its description and its link. */
@Component({
  selector: 'app-kestrin-popup',
  imports: [BackendText, InstitutionLogo, IonButton, IonContent, IonFooter, Picture, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let offer = data();
    <uvo-popup-header title="Offer" closeLabel="Close" (closed)="closeModal()" />
    <ion-content class="uvo-reading">
      <uvo-picture [src]="offer.offerBanner" [name]="offer.offerTitle" />
      <div class="uvo-text">
        <div class="title">
          @if (offer.companyLogo; as logo) {
            <uvo-institution-logo [src]="logo" [name]="offer.offerTitle" />
          }
          <h1>{{ offer.offerTitle }}</h1>
        </div>
        <app-backend-text [html]="offer.offerDescription?.content" />
      </div>
    </ion-content>
    @if (offer.ctaLabel) {
      <ion-footer class="uvo-actions">
        <ion-button (click)="gotoOfferCta()">{{ offer.ctaLabel }}</ion-button>
      </ion-footer>
    }
  `,
  styles: `
    uvo-picture {
      margin-top: calc(-1 * var(--padding-top));
    }
    .title {
      display: flex;
      align-items: center;
      gap: var(--uvo-space-3);
    }
    uvo-institution-logo {
      flex: none;
    }
  `,
})
export class KestrinPopupComponent implements OnInit {
  readonly data = input.required<RewardOffer>();
  readonly sectionName = input<RewardsSection>('Community');
  readonly isUvo = input(false);

  private readonly links = inject(ExternalLinks);
  private readonly browser = inject(InAppBrowser);
  private readonly popups = inject(Popups);
  private readonly analytics = inject(AnalyticsService);

  ngOnInit(): void {
    if (!this.isUvo()) this.analytics.track(zesoraReports.popupOpened(this.sectionName()));
  }

  protected gotoOfferCta(): void {
    const offer = this.data();
    this.analytics.track(offerReports.ctaLabel(offer));
    this.analytics.track(
      this.isUvo() ? uvoReports.confirmed(offer) : zesoraReports.confirmed(this.sectionName(), offer),
    );
    const url = webUrl(offer.ctaUrl ?? '') ?? '';
    if (isLinkOfApp(url, englishTestAppLinkDomain)) return this.browser.openOutside(url);
    void this.links.open(url);
    this.analytics.track(offerReports.openedInApp);
  }

  protected closeModal(): void {
    if (this.isUvo()) this.analytics.track(uvoReports.closed);
    void this.popups.closeModal();
  }
}
