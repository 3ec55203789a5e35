import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { heart, heartOutline } from 'ionicons/icons';

/** The shortlist heart of a card; its click does not propagate. */
@Component({
  selector: 'uvo-heart-button',
  imports: [IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button
      type="button"
      class="uvo-icon-button"
      [attr.aria-label]="label()"
      [attr.aria-pressed]="on()"
      (click)="tap($event)"
    >
      <ion-icon [name]="on() ? 'heart' : 'heart-outline'" aria-hidden="true" />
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
    ion-icon {
      font-size: 24px;
    }
  `,
})
export class HeartButton {
  readonly on = input.required<boolean>();
  readonly label = input.required<string>();
  readonly toggled = output<void>();

  constructor() {
    addIcons({ heart, heartOutline });
  }

  protected tap(event: Event): void {
    event.stopPropagation();
    this.toggled.emit();
  }
}
