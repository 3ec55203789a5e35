import { afterNextRender, DestroyRef, Directive, inject, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { ChatSession } from './chat-session';

/** Shows the newest message, and keeps the view still when older ones come in or the keyboard opens. */
@Directive({ selector: 'ion-content[appChatScroll]' })
export class ChatScroll {
  private readonly content = inject(IonContent);
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private scroller?: HTMLElement;

  constructor() {
    inject(ChatSession)
      .grew$.pipe(takeUntilDestroyed())
      .subscribe((where) => this.keepPlace(where));
    afterNextRender(() => void this.followResizes());
  }

  /** Called before the new messages are drawn. Safari has no scroll anchoring of its own. */
  private keepPlace(where: 'top' | 'bottom'): void {
    const { scroller } = this;
    if (!scroller) return;
    const fromEndPx = where === 'top' ? scroller.scrollHeight - scroller.scrollTop : 0;
    afterNextRender(() => (scroller.scrollTop = scroller.scrollHeight - fromEndPx), {
      injector: this.injector,
    });
  }

  private async followResizes(): Promise<void> {
    const scroller = (this.scroller = await this.content.getScrollElement());
    if (this.destroyRef.destroyed) return;
    let heightPx = 0;
    const observer = new ResizeObserver(() => {
      // A page has no height until it is shown, and none while another one covers it.
      if (!heightPx) scroller.scrollTop = scroller.scrollHeight;
      else scroller.scrollTop += Math.max(0, heightPx - scroller.clientHeight);
      heightPx = scroller.clientHeight;
    });
    observer.observe(scroller);
    this.destroyRef.onDestroy(() => observer.disconnect());
  }
}
