/*
 * Shows the consent sentence with two links inside it, each of which calls the utility service to
 * open a legal text. The sentence is split over several labels so that the links can sit between
 * its parts. Both are of type "button", so they don't submit a form around them.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { UtilityService } from '@app/core/utility.service';

/** The terms that a student accepts by continuing. */
@Component({
  selector: 'app-terms-footer',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    {{ 'welcomePage.privacyText' | translate }}
    <button type="button" class="uvo-link" (click)="utilityService.termsConditions()">
      {{ 'welcomePage.privacyText1' | translate }}
    </button>
    {{ 'welcomePage.privacyText2' | translate }}
    <button type="button" class="uvo-link" (click)="utilityService.privacyPolicy()">
      {{ 'welcomePage.privacyPolicy' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: block;
      max-width: 320px;
      margin: auto auto 0;
      padding-top: var(--uvo-space-6);
      font: var(--uvo-text-small);
      text-align: center;
      text-wrap: balance;
      color: var(--uvo-ink-2);
    }
  `,
})
export class TermsFooter {
  /**
   * Protected, not private, because the template calls it directly.
   */
  protected readonly utilityService = inject(UtilityService);
}
