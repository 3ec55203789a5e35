import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { InstitutionLogo } from '@app/ui/institution-logo';
import { Picture } from '@app/ui/picture';
import { IonButton } from '@ionic/angular/ion-button';
import type { RewardOffer } from '@wire/rewards';

@Component({
  selector: 'app-reward-card',
  imports: [InstitutionLogo, IonButton, Picture],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card uvo-tile' },
  template: `
    <uvo-picture [src]="offer().offerBanner" [name]="offer().offerTitle" />
    @if (exclusive()) {
      <span class="uvo-tag">Uvo Exclusive</span>
    }
    <div class="uvo-tile-text">
      <div class="title">
        @if (showsLogo() && offer().companyLogo; as logo) {
          <uvo-institution-logo [src]="logo" [name]="offer().offerTitle" />
        }
        <h2>{{ offer().offerTitle }}</h2>
      </div>
      @if (offer().getRewardLabel; as label) {
        <ion-button class="uvo-secondary" (click)="opened.emit()">{{ label }}</ion-button>
      }
    </div>
  `,
  styles: `
    uvo-picture {
      aspect-ratio: 2;
    }
    .uvo-tag {
      position: absolute;
      inset: var(--uvo-space-3) auto auto var(--uvo-space-3);
    }
    .title {
      display: flex;
      align-items: center;
      gap: var(--uvo-space-3);
      margin-bottom: var(--uvo-space-1);
    }
    uvo-institution-logo {
      flex: none;
      width: 44px;
      height: 44px;
    }
    h2 {
      font: var(--uvo-text-card);
    }
    ion-button {
      min-height: 44px;
    }
  `,
})
export class RewardCardComponent {
  readonly offer = input.required<RewardOffer>();
  readonly exclusive = input(false);
  readonly showsLogo = input(false);
  readonly opened = output<void>();
}
