import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { chevronForward, play } from 'ionicons/icons';
import { Icon } from './icon';
import { Picture } from './picture';

/** Picture card that plays a video or links to a page. */
@Component({
  selector: 'uvo-invitation-tile',
  imports: [Icon, Picture],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card uvo-tile' },
  template: `
    <uvo-picture [id]="idPrefix() + 'Img'" [src]="picture()" [name]="title()" />
    @if (plays()) {
      <span class="play"><uvo-icon [of]="icons.play" /></span>
    }
    <div class="uvo-tile-text">
      <h3 [id]="idPrefix() + 'SubTitle'">
        <button type="button" class="uvo-tile-open" (click)="opened.emit()">
          <span>{{ title() }}</span>
        </button>
      </h3>
      <p class="uvo-fact" [id]="idPrefix() + 'Description'">{{ text() }}</p>
      @if (action(); as label) {
        <span class="uvo-link" [id]="idPrefix() + 'Cta'">
          {{ label }}<uvo-icon [of]="icons.chevronForward" />
        </span>
      }
    </div>
  `,
  styles: `
    :host {
      --uvo-tile-width: min(17.125rem, var(--uvo-tile-max-width));
    }
    .play {
      position: absolute;
      top: calc(var(--uvo-tile-width) * 5 / 16 - 28px);
      left: calc(50% - 28px);
      display: grid;
      place-items: center;
      width: 56px;
      height: 56px;
      border-radius: 50%;
      font-size: 28px;
      color: var(--uvo-navy-900);
      background: var(--uvo-surface);
      box-shadow: var(--uvo-shadow-card);
    }
    .uvo-link {
      display: flex;
      align-items: center;
      gap: 4px;
      margin-top: auto;
      font: var(--uvo-text-small);
      font-weight: 600;
    }
  `,
})
export class InvitationTile {
  readonly title = input.required<string>();
  readonly text = input('');
  readonly picture = input('');
  /** The text of the link at the bottom. */
  readonly action = input('');
  readonly plays = input(false);
  readonly idPrefix = input('');
  readonly opened = output<void>();
  protected readonly icons = { chevronForward, play };
}
