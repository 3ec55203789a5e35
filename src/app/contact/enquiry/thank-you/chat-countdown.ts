import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { pageInView } from '@app/core/base/page-visits/page-entries';
import { paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { EMPTY, interval, switchMap, take } from 'rxjs';
import { chatHomeQuery } from '../../public/chat-home-query';
import { injectHandOver } from '../enquiry-hand-over';

const TICK_MS = 50;
const TICK_COUNT = 100;

/** A progress bar that opens the chat home when it is full. It runs only while its page is in view. */
@Component({
  selector: 'app-chat-countdown',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'progressbar', 'aria-label': 'Opening the chat', '[attr.aria-valuenow]': 'percent()' },
  template: `<div [style.translate.%]="percent() - 100"></div>`,
  styles: `
    :host {
      display: block;
      width: 100%;
      overflow: hidden;
      border-radius: 3px;
      background: var(--uvo-fill);
    }
    div {
      height: 6px;
      background: var(--uvo-sun-400);
    }
  `,
})
export class ChatCountdown {
  private readonly router = inject(Router);
  private readonly queryParams = chatHomeQuery(injectHandOver());

  protected readonly percent = signal(0);

  constructor() {
    local.set('showP2pChatNoLeadFirstTime', 'true');
    pageInView()
      .pipe(
        switchMap((isInView) => (isInView ? interval(TICK_MS).pipe(take(TICK_COUNT)) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((index) => {
        this.percent.set(((index + 1) * 100) / TICK_COUNT);
        if (index + 1 === TICK_COUNT) this.p2pChatNavigate();
      });
  }

  /** In place of this page, which has no control to leave it by. */
  private p2pChatNavigate(): void {
    void this.router.navigate([paths.chat], { queryParams: this.queryParams, replaceUrl: true });
  }
}
