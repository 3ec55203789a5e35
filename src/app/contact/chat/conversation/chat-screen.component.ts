import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { Popups } from '@app/core/base/overlay/popups';
import { paths } from '@app/core/base/routing/paths';
import { pageInView } from '@app/core/base/page-visits/page-entries';
import { StepBack } from '@app/core/base/routing/step-back';
import { UiUtilService } from '@app/core/ui-util.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { AppLife } from '@app/platform/app-life';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import type { ChatConsentAnswer } from '@wire/chat';
import { arrowBack, closeCircleOutline } from 'ionicons/icons';
import { distinctUntilChanged, filter } from 'rxjs';
import { ConversationStart } from '../consent/conversation-start';
import { ChatEndings } from '../ending/chat-endings';
import { EndChatPopupComponent } from '../ending/end-chat-popup.component';
import { ChatAnalytics } from '../requests/chat-analytics';
import { isHistory } from '../requests/chat-answers';
import { ChatScroll } from './chat-scroll';
import { ChatSession, type ConversationKey } from './chat-session';
import { ChatscreenAmbassadorsnamesPopupComponent } from './chatscreen-ambassadorsnames-popup.component';
import { type ChatScreenQuery, conversationReports } from './conversation-reports';
import { MessageBox } from './message-box';
import { MessageDay } from './message-day';

/** One conversation with an ambassador, or with a group of them. */
@Component({
  selector: 'app-chat-screen',
  imports: [
    ChatScroll,
    EndChatPopupComponent,
    Icon,
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    IonToolbar,
    LoadFailedComponent,
    MessageBox,
    MessageDay,
  ],
  providers: [ChatSession],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './chat-screen.component.html',
  styleUrl: './chat-screen.component.css',
})
export class ChatScreenComponent {
  protected readonly session = inject(ChatSession);
  private readonly chat = inject(P2pChatService);
  private readonly start = inject(ConversationStart);
  private readonly endings = inject(ChatEndings);
  private readonly analytics = inject(ChatAnalytics);
  private readonly uiUtil = inject(UiUtilService);
  private readonly popups = inject(Popups);
  private readonly router = inject(Router);
  private readonly stepBack = inject(StepBack);

  private readonly route = inject(ActivatedRoute).snapshot;
  /** The ambassador's, or the conversation's own. */
  protected readonly routeId = this.route.paramMap.get('dialogId') ?? '';
  private readonly query: ChatScreenQuery = this.route.queryParams;
  private readonly key: ConversationKey =
    this.route.paramMap.get('isAmbassador') === 'true'
      ? { ambassadorId: this.routeId }
      : { dialogId: this.routeId };
  private isInView = false;

  protected readonly icons = { back: arrowBack, end: closeCircleOutline };
  protected readonly conversation = this.session.conversation;
  protected readonly dialogId = computed(
    () => this.conversation()?.dialogId ?? ('dialogId' in this.key ? this.key.dialogId : undefined),
  );
  protected readonly canEnd = computed(() => this.conversation()?.hasBegun && !this.conversation()?.isClosed);

  constructor() {
    this.analytics.track(conversationReports.opened);
    pageInView()
      .pipe(distinctUntilChanged())
      .subscribe((isInView) => (isInView ? this.enter() : this.leave()));
    // A phone cuts the sockets of an app in the background.
    inject(AppLife)
      .resume$.pipe(
        filter(() => this.isInView),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.enter());
    this.session.consentMissing$.subscribe((answer) => void this.askForConsent(answer));
  }

  protected readonly send = async (text: string): Promise<boolean> => {
    this.analytics.track(conversationReports.send(this.query));
    const isSent = await this.session.send(text);
    if (!isSent) void this.uiUtil.showToast('Your message could not be sent.');
    return isSent;
  };

  protected async pull(refresher: IonRefresher): Promise<void> {
    await this.session.loadOlder();
    await refresher.complete();
  }

  protected showNames(names: string): void {
    void this.popups.openModal(ChatscreenAmbassadorsnamesPopupComponent, {
      label: 'Ambassadors in this chat',
      cssClass: 'uvo-popup',
      inputs: { ambassodarnames: names },
    });
  }

  protected readonly end = oneAtATime((dialogId: string) => {
    const { ambassadorName, institutionName } = this.query;
    this.analytics.track(conversationReports.end(this.query));
    return this.endings.end(dialogId, { ambassadorId: this.routeId, ambassadorName, institutionName });
  });

  protected backbtn(): void {
    this.stepBack.go();
    this.analytics.track(conversationReports.back(this.query));
  }

  /** Without consent there is no conversation to show, so the ambassador list takes this screen's place. */
  private readonly askForConsent = oneAtATime(async (answer: ChatConsentAnswer) => {
    if (!this.isInView || !('ambassadorId' in this.key)) return;
    const history = await this.start.askForConsent(answer, { ...this.query, ...this.key });
    if (!this.isInView) return;
    if (history) await this.session.open(this.key, history);
    else await this.router.navigateByUrl(paths.chat, { replaceUrl: true });
  });

  protected enter(): void {
    this.isInView = true;
    this.chat.chatMessageData$.subscribe(
      (handedOver) => void this.session.open(this.key, isHistory(handedOver) ? handedOver : undefined),
    );
  }

  private leave(): void {
    this.isInView = false;
    this.session.close();
    if (this.query.frmChatList && this.router.url.startsWith(paths.chat)) this.chat.retryNowChatList();
  }
}
