import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { Icon } from '@app/ui/icon';
import { close } from 'ionicons/icons';

/** The frame of the chat's small popups: an optional picture and close button above the heading. */
@Component({
  selector: 'app-chat-popup',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-popup-body' },
  template: `
    @if (closeId(); as id) {
      <button type="button" class="uvo-icon-button" aria-label="Close" [id]="id" (click)="closed.emit()">
        <uvo-icon [of]="icons.close" />
      </button>
    }
    @if (art(); as name) {
      <img [src]="'assets/art/' + name + '.svg'" [attr.id]="artId()" alt="" width="64" height="64" />
    }
    <h2>{{ heading() }}</h2>
    <ng-content />
  `,
  styles: `
    :host {
      position: relative;
      max-height: 90vh;
      overflow-y: auto;
      color: var(--uvo-ink-2);
    }
    button {
      position: absolute;
      inset: var(--uvo-space-2) var(--uvo-space-2) auto auto;
      color: var(--uvo-ink-3);
    }
    button + h2 {
      padding-inline-end: 40px;
    }
    img {
      padding: var(--uvo-space-3);
      border-radius: 50%;
      background: var(--uvo-sun-400);
    }
  `,
})
export class ChatPopup {
  readonly heading = input.required<string>();
  /** Name of a picture in assets/art. */
  readonly art = input<string>();
  readonly artId = input<string>();
  /** Element id of the close button. Without it the popup has none. */
  readonly closeId = input<string>();
  readonly closed = output<void>();
  protected readonly icons = { close };
}
