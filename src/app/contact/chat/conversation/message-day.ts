import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { Avatar } from '../ui/avatar';
import { type ChatDateGroup, messageRows } from './conversation';

/** The messages of one day under its pinned label. */
@Component({
  selector: 'app-message-day',
  imports: [Avatar],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (group().formattedDate; as label) {
      <h2>{{ label }}</h2>
    }
    @for (row of rows(); track row.message) {
      @if (row.message.messageType === 'text') {
        <div class="message" [class.own]="row.isOwn">
          @if (row.avatarVisible) {
            <app-avatar [src]="row.message.avatar" />
          }
          <p class="bubble" dir="auto">{{ row.message.text }}</p>
          @if (row.signature) {
            <p class="signature">{{ row.signature }}</p>
          }
        </div>
      } @else {
        <p class="notice">{{ row.message.text }}</p>
      }
    }
  `,
  styleUrl: './message-day.css',
})
export class MessageDay {
  readonly group = input.required<ChatDateGroup>();

  protected readonly rows = computed(() => messageRows(this.group().messages));
}
