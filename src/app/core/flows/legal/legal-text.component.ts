import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { TranslatePipe } from '../../base/labels/translate.pipe';
import { SharedOverlay } from '../../base/overlay/loading-overlay';
import { Popups } from '../../base/overlay/popups';
import { LegalPage } from './legal-page';
import type { LegalTextKind } from './legal-texts';
import { PrivacyTermsService } from './privacy-terms.service';
import { answerOf } from '../../base/http/answer-of';
import { reportFailure } from '../../base/diagnostics/report-failure';

/** Each text with its title and its name in analytics. */
const TEXTS = {
  privacy: {
    title: 'privacyPolicy.privacyPopupTitle',
    art: 'shield',
    action: 'Privacy Policy',
    request: 'privacyPolicyAPI',
  },
  terms: {
    title: 'termsPopup.termsPopup',
    art: 'clipboard',
    action: 'Terms and conditions',
    request: 'termsOfUsageAPI',
  },
  pics: { title: 'privacyPolicy.pics', art: 'shield', action: 'PICS Policy', request: 'picsPolicyAPI' },
} as const;

@Component({
  selector: 'app-legal-text',
  imports: [LegalPage, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-legal-page
      [title]="text().title | translate"
      [art]="text().art"
      [texts]="[content()]"
      [failed]="failed()"
      (retried)="load()"
      (closed)="popups.closeModal()"
    >
      @if (kind() === 'privacy' && content() === undefined) {
        <button type="button" class="uvo-link" (click)="load()">
          {{ 'privacyPolicy.uvoGroupPrivacyPopupLink' | translate }}
        </button>
      }
    </app-legal-page>
  `,
})
export class LegalTextComponent implements OnInit {
  readonly kind = input.required<LegalTextKind>();

  protected readonly popups = inject(Popups);
  private readonly privacyTermsService = inject(PrivacyTermsService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly overlay = inject(SharedOverlay);
  private readonly analytics = inject(AnalyticsService);

  protected readonly text = computed(() => TEXTS[this.kind()]);
  protected readonly content = signal<string | undefined>(undefined);
  protected readonly failed = signal(false);

  async ngOnInit(): Promise<void> {
    await this.load();
  }

  protected async load(): Promise<void> {
    const { device_uuid, email } = this.getUDIDService.getUuids();
    const { request, action } = this.text();
    this.failed.set(false);
    void this.overlay.show();
    try {
      const { content } = await answerOf(this.privacyTermsService[request](device_uuid, email));
      this.content.set(content);
      this.analytics.logEvent('Privacy_Settings', { Category: 'Privacy', Action: action });
    } catch (error) {
      reportFailure(`Loading ${action}`, error);
    } finally {
      this.failed.set(!this.content());
      await this.overlay.hide();
    }
  }
}
