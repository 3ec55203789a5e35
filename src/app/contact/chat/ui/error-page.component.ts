import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import { pageReturns } from '@app/core/base/page-visits/page-of-element';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { MessageView } from '@app/ui/message-view';
import { IonButton } from '@ionic/angular/ion-button';

/** Stands in for a list or a profile that could not be loaded. */
@Component({
  selector: 'app-error-page',
  imports: [IonButton, MessageView],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-message-view art="satellite" title="Oops, something went wrong!">
      Hold on! We hit a small snag. We'll be back in a blink!
      <ion-button id="p2p-retry-now" (click)="retryNow()">Retry now</ion-button>
    </uvo-message-view>
  `,
})
export class ErrorPageComponent {
  private readonly chat = inject(P2pChatService);
  private readonly pageType = toSignal(this.chat.pageType$);

  constructor() {
    inject(AnalyticsService).screenView('error_page');
    pageReturns(inject<ElementRef<Element>>(ElementRef).nativeElement, inject(Router))
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.retryNow());
  }

  protected retryNow(): void {
    if (this.pageType() === 'chatList') this.chat.retryNowChatList();
    else if (this.pageType() === 'profile') this.chat.retryNowAmbsdrProfile();
    else this.chat.retryNow();
  }
}
