import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { heart, heartOutline } from 'ionicons/icons';
import { Icon } from './icon';

/** The shortlist heart of a card; its click does not propagate. */
@Component({
  selector: 'uvo-heart-button',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button
      type="button"
      class="uvo-icon-button"
      [attr.aria-label]="label()"
      [attr.aria-pressed]="on()"
      (click)="tap($event)"
    >
      <uvo-icon [of]="on() ? icons.heart : icons.heartOutline" />
    </button>
  `,
  styles: `
    button {
      color: var(--uvo-ink-2);
      background: var(--uvo-surface);
      box-shadow: var(--uvo-shadow-card);
    }
    /* On a white card it needs no disc. */
    :host(.plain) button {
      box-shadow: none;
    }
    [aria-pressed='true'] {
      color: var(--uvo-heart);
    }
    uvo-icon {
      font-size: 24px;
    }
  `,
})
export class HeartButton {
  readonly on = input.required<boolean>();
  readonly label = input.required<string>();
  readonly toggled = output<void>();
  protected readonly icons = { heart, heartOutline };

  protected tap(event: Event): void {
    event.stopPropagation();
    this.toggled.emit();
  }
}
