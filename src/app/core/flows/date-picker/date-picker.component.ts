import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { calendarDay, clampDay } from '../../base/dates/calendar-day';
import { injectClose } from '../../base/overlay/popups';

/** Three wheels for day, month and year. Opened through `DatePickerService`. */
@Component({
  selector: 'app-date-picker',
  imports: [IonButton, IonDatetime],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="uvo-popup-body">
      <!-- Ionic's focus trap starts each round at the first control that it knows, and would skip the wheels. -->
      <h2 tabindex="0">{{ label() }}</h2>
      <ion-datetime
        presentation="date"
        locale="en-GB"
        size="cover"
        [preferWheel]="true"
        [min]="min()"
        [max]="max()"
        [value]="value()"
        (ionChange)="turned($event.detail.value)"
      />
      <div class="uvo-popup-buttons">
        <ion-button class="uvo-secondary" (click)="cancel()">Cancel</ion-button>
        <ion-button (click)="confirm()">Done</ion-button>
      </div>
    </div>
  `,
  styles: `
    ion-datetime {
      --background: var(--uvo-surface);
      --wheel-fade-background-rgb: 255, 255, 255;
      --wheel-highlight-background: var(--uvo-blue-100);
      --wheel-highlight-border-radius: var(--uvo-radius-field);
    }
    /* Three wheels have to fit a 320 px screen. */
    ion-datetime::part(wheel-item) {
      font-size: min(22px, 5.2vw);
    }
  `,
})
export class DatePickerComponent {
  readonly label = input.required<string>();
  readonly value = input.required<string>();
  readonly min = input.required<string>();
  readonly max = input.required<string>();

  readonly closeWith = injectClose<string>();
  private readonly picked = linkedSignal(() => this.value());

  protected turned(value: string | string[] | null | undefined): void {
    // Ionic's value can carry a time.
    const day = calendarDay(String(value));
    if (day) this.picked.set(clampDay(day, this.min(), this.max()));
  }

  protected confirm(): Promise<void> {
    return this.closeWith(this.picked());
  }

  protected cancel(): Promise<void> {
    return this.closeWith();
  }
}
