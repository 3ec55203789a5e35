import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { calendarOutline, locationOutline } from 'ionicons/icons';
import { Icon } from './icon';
import { Picture } from './picture';
import { WaitingCard } from './waiting-card';

export interface EventTileTexts {
  title: string;
  picture: string;
  /** Date and time, as one line. */
  time: string;
  /** What kind of event it is, and where. */
  place: string;
  /** For an event that is over; empty for the others. */
  tag: string;
}

/** Picture card of an event. Without one it is a placeholder. */
@Component({
  selector: 'uvo-event-tile',
  imports: [Icon, Picture, WaitingCard],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card uvo-tile' },
  template: `
    @if (event(); as event) {
      <uvo-picture [src]="event.picture" [name]="event.title" />
      @if (event.tag; as text) {
        <span class="uvo-tag">{{ text }}</span>
      }
      <div class="uvo-tile-text">
        <h3>
          <button type="button" class="uvo-tile-open" (click)="opened.emit()">
            <span>{{ event.title }}</span>
          </button>
        </h3>
        <p class="uvo-fact"><uvo-icon [of]="icons.calendarOutline" />{{ event.time }}</p>
        <p class="uvo-fact"><uvo-icon [of]="icons.locationOutline" />{{ event.place }}</p>
      </div>
    } @else {
      <uvo-waiting-card />
    }
  `,
  styles: `
    :host {
      --uvo-tile-width: min(17.125rem, var(--uvo-tile-max-width));
      --uvo-tile-text: calc(2 * 1.3 * 1.0625rem + 2 * 1.4 * 0.875rem + 44px);
    }
    .uvo-tag {
      position: absolute;
      top: var(--uvo-space-3);
      left: var(--uvo-space-3);
    }
  `,
})
export class EventTile {
  readonly event = input<EventTileTexts>();
  readonly opened = output<void>();
  protected readonly icons = { calendarOutline, locationOutline };
}
