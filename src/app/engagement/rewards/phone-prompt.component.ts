import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClosableNote } from '@app/ui/closable-note';
import { zesoraReports } from './reports';

/**
 * Asks a student who has arrived for their new phone number: only the menu's "On arrival support" turns it on. The
 * profile leads back here once the number is verified.
 */
@Component({
  selector: 'app-phone-prompt',
  imports: [ClosableNote, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (shown()) {
      <uvo-closable-note (closed)="shown.set(false)">
        <button type="button" (click)="onUpdateClick()">
          {{ 'kestrinZesoraPage.updateMsg' | translate }} <span class="uvo-link">Update now</span>
        </button>
      </uvo-closable-note>
    }
  `,
  styles: `
    uvo-closable-note {
      margin: var(--uvo-space-3) var(--uvo-gutter) 0;
    }
    button {
      padding: 0;
      font: inherit;
      text-align: start;
      color: inherit;
      background: none;
    }
    span {
      display: block;
      margin-top: var(--uvo-space-2);
    }
  `,
})
export class PhonePromptComponent {
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  protected readonly shown = signal(local.get('flagUpdatePhNo') === 'true');

  protected onUpdateClick(): void {
    this.analytics.track(zesoraReports.phonePrompt);
    local.set('updateClicked', 'true');
    void this.router.navigate([paths.profile], {
      queryParams: { tabToLoad: 'update_phoneNumber' },
      // The profile shows the prompt too, and may have this URL already.
      onSameUrlNavigation: 'reload',
    });
  }
}
