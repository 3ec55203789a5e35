import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { chevronForward, flash } from 'ionicons/icons';
import { Icon } from './icon';

interface Suggestion {
  title: string;
  text: string;
}

/** The one blue surface of a page: the student's next best action. Without a suggestion it is a placeholder. */
@Component({
  selector: 'uvo-suggestion-card',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (suggestion(); as suggestion) {
      <button type="button" class="card" [id]="idPrefix()" (click)="opened.emit()">
        <span class="sun"><uvo-icon [of]="icons.flash" /></span>
        <span class="texts">
          <span class="title" [id]="idPrefix() + 'Title'">{{ suggestion.title }}</span>
          <span [id]="idPrefix() + 'Description'">{{ suggestion.text }}</span>
        </span>
        <uvo-icon [of]="icons.chevronForward" />
      </button>
    } @else {
      <div class="card waiting uvo-card" aria-hidden="true">
        <span class="uvo-bone sun"></span>
        <div class="texts">
          <span class="uvo-bone title" style="width: 70%"></span>
          <span class="uvo-bone"></span>
          <span class="uvo-bone" style="width: 80%"></span>
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 0 var(--uvo-gutter);
    }
    .card {
      position: relative;
      display: flex;
      align-items: center;
      gap: var(--uvo-space-3);
      width: 100%;
      /* A title and two lines of text. */
      min-height: calc(1.3 * 1.0625rem + 2 * 1.4 * 0.875rem + 34px);
      padding: var(--uvo-space-4) var(--uvo-space-3) var(--uvo-space-4) var(--uvo-space-4);
      border: 0;
      border-radius: var(--uvo-radius-card);
      overflow: hidden;
      font: var(--uvo-text-small);
      text-align: start;
      color: var(--uvo-blue-100);
      --ring: color-mix(in srgb, var(--uvo-navy-900) 12%, transparent);
      background:
        radial-gradient(circle at 94% 100%, var(--ring) 74px, transparent 75px),
        radial-gradient(circle at 94% 100%, var(--ring) 129px, transparent 130px) var(--uvo-blue-600);
    }
    .waiting {
      background: var(--uvo-surface);
    }
    .sun {
      flex: none;
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      border-radius: 50%;
      font-size: 24px;
      color: var(--uvo-navy-900);
      background: var(--uvo-sun-400);
    }
    .texts {
      flex: 1;
      display: grid;
      gap: 2px;
    }
    .title {
      font: var(--uvo-text-card);
      font-weight: 700;
      letter-spacing: -0.01em;
      color: #fff;
    }
    .card > uvo-icon {
      flex: none;
      font-size: 20px;
      color: #fff;
    }
    .texts .uvo-bone {
      margin: 0;
      height: 1.1em;
    }
    .waiting .sun {
      background: var(--uvo-fill);
    }
  `,
})
export class SuggestionCard {
  readonly suggestion = input<Suggestion>();
  readonly idPrefix = input('');
  readonly opened = output<void>();
  protected readonly icons = { chevronForward, flash };
}
