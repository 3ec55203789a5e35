import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { Icon } from '@app/ui/icon';
import { toDayFirst } from '../../base/dates/calendar-day';
import { IonInput } from '@ionic/angular/ion-input';
import { calendarOutline } from 'ionicons/icons';

/** A form field that shows a calendar day. It can't be typed in: on `opened` its form opens the date picker. */
@Component({
  selector: 'app-date-field',
  imports: [Icon, IonInput],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-input
      class="uvo-field"
      [labelPlacement]="placeholder() ? 'stacked' : 'floating'"
      [class.uvo-wrong]="wrong()"
      [readonly]="true"
      [disabled]="disabled()"
      [placeholder]="placeholder()"
      [value]="shownDay()"
      (click)="opened.emit()"
      (keydown.enter)="$event.preventDefault(); opened.emit()"
    >
      <span slot="label" [attr.id]="labelId()">{{ label() }}</span>
      <uvo-icon slot="end" [of]="icons.calendarOutline" />
    </ion-input>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class DateFieldComponent {
  readonly label = input.required<string>();
  /** The element id of the label. */
  readonly labelId = input<string>();
  /** "yyyy-MM-dd", or the empty string. */
  readonly day = input.required<string>();
  readonly placeholder = input('');
  readonly wrong = input(false);
  readonly disabled = input(false);
  readonly opened = output();

  protected readonly shownDay = computed(() => toDayFirst(this.day(), '/'));
  protected readonly icons = { calendarOutline };
}
