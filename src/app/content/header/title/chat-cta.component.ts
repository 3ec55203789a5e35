/*
 * Renders one full-width button whose text depends on the kind of page it stands on, and opens the
 * chat when tapped. The parent passes in the institution and the place, and hears of a tap through
 * an output; nothing is tracked here.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { ChatEntry } from '@app/contact/public/chat-entry';
import { Icon } from '@app/ui/icon';
import { chatbubblesOutline, chevronForward } from 'ionicons/icons';
import { chatInvitation, type ChatPlace } from './reports';

/** Invites the student to chat with the ambassadors of the page's institution. */
@Component({
  selector: 'app-chat-cta',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button type="button" (click)="navTochatpage()">
      <uvo-icon [of]="icons.chatbubblesOutline" />
      <span class="text">{{ invitation() }}</span>
      <uvo-icon [of]="icons.chevronForward" />
      <span class="uvo-tag uvo-tag-new">New!</span>
    </button>
  `,
  styles: `
    button {
      position: relative;
      display: flex;
      align-items: center;
      gap: var(--uvo-space-3);
      width: 100%;
      padding: var(--uvo-space-3);
      border-radius: var(--uvo-radius-field);
      font: var(--uvo-text-small);
      text-align: start;
      color: var(--uvo-navy-800);
      background: var(--uvo-blue-100);
    }
    .text {
      flex: 1;
    }
    uvo-icon {
      font-size: 22px;
      color: var(--uvo-blue-600);
    }
    .uvo-tag {
      position: absolute;
      top: -16px;
      right: var(--uvo-space-2);
      animation: pulse 1s 6;
    }
    @keyframes pulse {
      50% {
        scale: 1.2;
      }
    }
  `,
})
export class ChatCtaComponent {
  /**
   * Optional: when it is not set, `navTochatpage` passes undefined on to the chat entry.
   */
  readonly institutionId = input<string>();
  readonly from = input.required<ChatPlace>();
  readonly tapped = output<void>();

  private readonly chatEntry = inject(ChatEntry);
  protected readonly invitation = computed(() => chatInvitation(this.from()));
  protected readonly icons = { chatbubblesOutline, chevronForward };

  /**
   * Entering the chat is started but not awaited, so `tapped` fires within the same click. A
   * listener can take it as "the button was pressed", not as "the chat has opened".
   */
  protected navTochatpage(): void {
    void this.chatEntry.enter(this.institutionId());
    this.tapped.emit();
  }
}
