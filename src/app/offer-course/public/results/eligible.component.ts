import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import type { ReferralSource } from '@app/core/tracking/analytics/analytics.service';
import { UtilityService } from '@app/core/utility.service';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import { notificationsOutline } from 'ionicons/icons';
import type { OfferFlow } from '../offer/offer-flow';
import { OutcomeComponent } from './outcome.component';
import { ScreenFrameComponent } from './screen-frame.component';

/** An offer was issued. The first one invites the student to tell a friend, later ones to rate the app. */
@Component({
  selector: 'app-eligible',
  imports: [Icon, IonButton, OutcomeComponent, ScreenFrameComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: contents' },
  template: `
    <app-screen-frame [heading]="'oipDetailsForm.youAreEligible' | translate" (closed)="flow().closeScreen()">
      <app-outcome class="short" art="party" [heading]="'oipDetailsForm.thanksHeader' | translate">
        <p>
          {{ 'oipDetailsForm.institutionConfirmation' | translate }}
          {{ 'oipDetailsForm.checkYour' | translate }}
          <button type="button" class="uvo-link" (click)="flow().inboxClick()">
            {{ 'oipDetailsForm.inbox' | translate }}
            <uvo-icon [of]="icons.notificationsOutline" />
          </button>
          {{ 'oipDetailsForm.detailedOffer' | translate }}
        </p>
        <p>Good luck!</p>
      </app-outcome>
      <ion-button (click)="flow().closeScreen()">{{ closeText() }}</ion-button>
    </app-screen-frame>
  `,
  styles: `
    uvo-icon {
      vertical-align: middle;
    }
  `,
})
export class EligibleComponent implements OnInit {
  private readonly utilityService = inject(UtilityService);

  readonly flow = input.required<OfferFlow>();
  readonly closeText = input.required<string>();
  readonly referralSource = input.required<ReferralSource>();
  protected readonly icons = { notificationsOutline };

  ngOnInit(): void {
    const count = this.flow().successfulOipOfferCount() ?? 0;
    if (count === 1) void this.flow().reports.analytics.referaFriend(this.referralSource());
    if (count >= 2) void this.utilityService.appStoreRating(false);
  }
}
