import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { zesoraReports } from './reports';

/** Asks a student who has arrived for their new phone number. The profile leads back here once it is verified. */
@Component({
  selector: 'app-phone-prompt',
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (shown()) {
      <div class="uvo-on-navy">
        <button type="button" class="update" (click)="onUpdateClick()">
          {{ 'kestrinZesoraPage.updateMsg' | translate }} <u>Update now</u>
        </button>
        <button type="button" class="uvo-round" aria-label="Close" (click)="shown.set(false)">
          <ion-icon name="close" aria-hidden="true" />
        </button>
      </div>
    }
  `,
  styles: `
    div {
      position: relative;
      margin: var(--uvo-space-3) var(--uvo-gutter) 0;
    }
    .update {
      width: 100%;
      padding: var(--uvo-space-4) 60px var(--uvo-space-4) var(--uvo-space-4);
      border-radius: var(--uvo-radius-card);
      font: var(--uvo-text-small);
      text-align: start;
      color: var(--uvo-surface);
      background: var(--uvo-navy-900);
    }
    u {
      display: block;
      margin-top: var(--uvo-space-2);
      font-weight: 600;
    }
    .uvo-round {
      position: absolute;
      inset: var(--uvo-space-2) var(--uvo-space-2) auto auto;
    }
  `,
})
export class PhonePromptComponent {
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  protected readonly shown = signal(local.get('flagUpdatePhNo') === 'true');

  constructor() {
    addIcons({ close });
  }

  protected onUpdateClick(): void {
    this.analytics.track(zesoraReports.phonePrompt);
    local.set('updateClicked', 'true');
    void this.router.navigate([paths.profile], { queryParams: { tabToLoad: 'update_phoneNumber' } });
  }
}
