import { DestroyRef, Directive, inject, input, type OnInit } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { injectClose } from '@app/core/base/overlay/popups';
import { UiUtilService } from '@app/core/ui-util.service';
import type { ChatConsentAnswer, ChatHistoryAnswer } from '@wire/chat';
import { type AmbassadorRecord, ambassadorRef } from '../ambassadors/ambassador';
import { ChatAnalytics, chatEvent } from '../requests/chat-analytics';
import { isHistory } from '../requests/chat-answers';
import { ChatRequests } from '../requests/chat-requests';

/** What each analytics service calls a consent popup. */
interface ConsentNames {
  screen: string;
  firebasePage: string;
  uxcamScreen: string;
  uxcamPage: string;
}

const BUTTONS = {
  close_click: { CTATitle: 'Close icon', button: 'Close icon', Action: 'clicks', type: 'CloseClicked' },
  proceed: { CTATitle: 'Proceed', button: 'proceed', Action: 'CTA_click', type: 'ButtonClicked' },
} as const;

/** What both consent popups do. After "Proceed" they close with the conversation's first page. */
@Directive()
export abstract class ChatConsent implements OnInit {
  /** The ambassador's id: there is no conversation yet. */
  readonly dialogId = input.required<string>();
  readonly responseData = input.required<ChatConsentAnswer>();
  readonly ambassadorDetails = input.required<AmbassadorRecord>();

  readonly closeWith = injectClose<ChatHistoryAnswer>();

  private readonly requests = inject(ChatRequests);
  private readonly analytics = inject(ChatAnalytics);
  private readonly overlay = inject(SharedOverlay);
  private readonly uiUtil = inject(UiUtilService);
  private readonly destroyRef = inject(DestroyRef);

  protected abstract readonly names: ConsentNames;

  ngOnInit(): void {
    this.analytics.track({ screen: this.names.screen, uxcamScreen: this.names.uxcamScreen });
  }

  /** Stores what has to be stored before the conversation is requested. False when the backend refuses. */
  protected async saveAcceptance(): Promise<boolean> {
    return true;
  }

  protected readonly proceed = oneAtATime(async () => {
    this.report('proceed');
    const history = await this.accept();
    if (this.destroyRef.destroyed) return;
    if (history) await this.closeWith(history);
    else void this.uiUtil.showToastbyKey('commonPage.wentWrong');
  });

  protected readonly closeModal = oneAtATime(() => {
    this.report('close_click');
    return this.closeWith();
  });

  protected openPrivacyPolicy(url: string | undefined): void {
    void this.uiUtil.openingExternalLinks(url ?? '');
  }

  /** Null after a failure. */
  private async accept(): Promise<ChatHistoryAnswer | null> {
    const fields = { acceptedInstitutionPolicy: true, ambassadorId: this.dialogId() } as const;
    const request = async () => ((await this.saveAcceptance()) ? this.requests.getMessages(fields) : null);
    // Back closes the popup under the overlay, which must not stay on the page below.
    const closed = new Promise<null>((resolve) => this.destroyRef.onDestroy(() => resolve(null)));
    try {
      const answer = await this.overlay.during(() => Promise.race([request(), closed]));
      return isHistory(answer) ? answer : null;
    } catch (error) {
      reportFailure('Saving the chat consent', error);
      return null;
    }
  }

  private report(event: keyof typeof BUTTONS): void {
    const { CTATitle, button, Action, type } = BUTTONS[event];
    const { screen, firebasePage, uxcamPage } = this.names;
    this.analytics.track({
      firebase: [event, { Category: 'chat_feature_institution', Label: '', Action, pagename: firebasePage }],
      uxcam: [event, { button, pagename: uxcamPage }],
      clickStream: chatEvent(
        { ...ambassadorRef(this.ambassadorDetails()), CTATitle, pageName: screen },
        type,
      ),
    });
  }
}
