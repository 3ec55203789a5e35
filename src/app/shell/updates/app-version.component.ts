import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { injectClose } from '@app/core/base/overlay/popups';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { IonButton } from '@ionic/angular/ion-button';
import { UpdateOffer } from './update-offer';
import type { SkippedUpdate } from './update-rules';

const { event_name, category, action } = AnalyticsConstants;

/** Offers a newer web build of the app. */
@Component({
  selector: 'app-app-version',
  imports: [IonButton],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="uvo-popup-body">
      <img src="assets/art/rocket.svg" alt="" width="72" height="72" />
      <h2>New version {{ latestVersion }} available!</h2>
      @if (notes.length) {
        <ul>
          @for (note of notes; track $index) {
            <li>{{ note }}</li>
          }
        </ul>
      }
      <div class="uvo-popup-buttons">
        <ion-button class="uvo-secondary" (click)="skipUpdate()">Not now</ion-button>
        <ion-button (click)="updateNow()">Update now</ion-button>
      </div>
    </div>
  `,
  styles: `
    ul {
      margin: 0;
      padding-inline-start: 1.25em;
    }
  `,
})
export class AppVersionComponent {
  readonly closeWith = injectClose<true>();
  private readonly analytics = inject(AnalyticsService);
  private readonly updateOffer = inject(UpdateOffer);

  protected readonly latestVersion = local.get('latestVersion') ?? '';
  /** The backend separates the notes with a "1". */
  protected readonly notes = releaseNotes(local.get('releaseNotes'));

  protected async skipUpdate(): Promise<void> {
    const skipped: SkippedUpdate = { lastSkipDate: new Date().toISOString(), isSkipTrue: 'true' };
    local.set('skipUpdates', JSON.stringify(skipped));
    await this.closeWith(true);
    this.report(event_name.bg_push_skip_update);
  }

  protected async updateNow(): Promise<void> {
    await this.closeWith(true);
    this.report(event_name.bg_push_app_update);
    await this.updateOffer.apply();
  }

  private report(event: string): void {
    this.analytics.logEvent(event, { Category: category.in_app_update, Action: action.on_click });
  }
}

function releaseNotes(stored: string | null): string[] {
  return isBlankOrNull(stored) ? [] : stored.split('1').filter((note) => note.trim());
}
