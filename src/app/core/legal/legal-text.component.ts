import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PopupHeader } from '@app/ui/popup-header';
import { firstValueFrom } from 'rxjs';
import { AnalyticsService } from '../analytics/analytics.service';
import { GetUDIDService } from '../identity/get-udid.service';
import { SafeHtmlPipe } from '../labels/safe-html.pipe';
import { TranslatePipe } from '../labels/translate.pipe';
import { SharedOverlay } from '../overlay/loading-overlay';
import { Popups } from '../overlay/popups';
import { PrivacyTermsService } from './privacy-terms.service';

/** The legal texts, each with its title and the name under which a look at it is reported. */
const TEXTS = {
  privacy: {
    title: 'privacyPolicy.privacyPopupTitle',
    action: 'Privacy Policy',
    request: 'privacyPolicyAPI',
  },
  terms: { title: 'termsPopup.termsPopup', action: 'Terms and conditions', request: 'termsOfUsageAPI' },
  pics: { title: 'privacyPolicy.pics', action: 'PICS Policy', request: 'picsPolicyAPI' },
} as const;

export type LegalTextKind = keyof typeof TEXTS;

@Component({
  selector: 'app-legal-text',
  imports: [IonContent, PopupHeader, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header [title]="text().title | translate" closeLabel="Close" (closed)="popups.closeModal()" />
    <ion-content class="uvo-reading ion-padding">
      <div [innerHTML]="content() | safeHtml"></div>
    </ion-content>
  `,
})
export class LegalTextComponent implements OnInit {
  readonly kind = input.required<LegalTextKind>();

  protected readonly popups = inject(Popups);
  private readonly privacyTermsService = inject(PrivacyTermsService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly overlay = inject(SharedOverlay);
  private readonly analytics = inject(AnalyticsService);

  protected readonly content = signal('');
  protected readonly text = () => TEXTS[this.kind()];

  async ngOnInit(): Promise<void> {
    const { device_uuid, email } = this.getUDIDService.getUuids();
    const { request, action } = this.text();
    void this.overlay.show();
    try {
      const { content } = await firstValueFrom(this.privacyTermsService[request](device_uuid, email));
      this.content.set(content);
      this.analytics.logEvent('Privacy_Settings', { Category: 'Privacy', Action: action });
    } catch (error) {
      console.warn(`Error in ${action}`, error);
    } finally {
      await this.overlay.hide();
    }
  }
}
