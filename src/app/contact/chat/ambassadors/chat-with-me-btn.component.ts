import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { toSignal } from '@angular/core/rxjs-interop';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import { IonButton } from '@ionic/angular/ion-button';
import { ConversationStart } from '../consent/conversation-start';
import { ChatAnalytics } from '../requests/chat-analytics';
import type { AmbassadorRecord } from './ambassador';
import { sayHelloReport } from './ambassador-reports';

/** "Say Hello!": starts a conversation with an ambassador, or continues it. */
@Component({
  selector: 'app-chat-with-me-btn',
  imports: [IonButton],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-button id="p2p-say-hello" expand="block" [class.uvo-secondary]="inList()" (click)="navToChat()">
      Say Hello!
    </ion-button>
  `,
  styles: `
    .uvo-secondary {
      min-height: 44px;
    }
  `,
})
export class ChatWithMeBtnComponent {
  readonly ambsdrId = input.required<AmbassadorRecord>();

  private readonly analytics = inject(ChatAnalytics);
  private readonly start = inject(ConversationStart);

  private readonly btnType = toSignal(inject(P2pChatService).btnType$);
  private readonly typeAtFirstTap = signal<string | undefined>(undefined);
  protected readonly inList = computed(() => (this.typeAtFirstTap() ?? this.btnType()) === 'list');

  constructor() {
    this.analytics.track({ screen: 'p2p_chat_with_me_btn' });
  }

  protected readonly navToChat = oneAtATime(async () => {
    this.typeAtFirstTap.update((type) => type ?? this.btnType());
    this.analytics.track(sayHelloReport(this.ambsdrId(), this.inList()));
    await this.start.sayHello(this.ambsdrId());
  });
}
