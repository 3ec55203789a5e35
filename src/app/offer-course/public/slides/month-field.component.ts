/*
 * Splits one "year-month" string into two select fields and joins it again on every choice. The
 * string is the only state: each field replaces its own part and takes the other from the parsed
 * value, so the parts can be chosen in either order.
 */
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { datePickerOptions } from '@app/core/base/dates/date-picker-options';
import { SelectField } from '@app/ui/select-field';
import { dateParts } from '../rules/dates';

const asChoices = (texts: readonly string[]) => texts.map((text) => ({ id: text, text }));

/** Month and year side by side. The value is "2024-06"; either part can be empty. */
@Component({
  selector: 'app-month-field',
  imports: [SelectField],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let date = parts();
    <uvo-select-field
      label="Month"
      [choices]="months"
      [wrong]="wrong()"
      [value]="date.month"
      (valueChange)="value.set(date.year + '-' + $event)"
    />
    <uvo-select-field
      label="Year"
      [choices]="yearChoices()"
      [wrong]="wrong()"
      [value]="date.year"
      (valueChange)="value.set($event + '-' + date.month)"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(7rem, 100%), 1fr));
      gap: var(--uvo-space-2);
    }
  `,
})
export class MonthFieldComponent {
  /**
   * Half-filled values reach the parent too: choosing June first gives "-06", and 2024 after it
   * gives "2024-06". Whoever binds this must cope with a missing part.
   */
  readonly value = model('');
  readonly years = input.required<readonly string[]>();
  readonly wrong = input(false);

  protected readonly months = asChoices(datePickerOptions(0, 0).month);
  protected readonly parts = computed(() => dateParts(this.value()));

  /** A stored year that is no longer offered still shows: the error message speaks of it. */
  protected readonly yearChoices = computed(() => {
    // The missing year goes to the end of the list, whatever its place in time. Without it the
    // select field would have no choice that matches its value.
    const { year } = this.parts();
    return asChoices(!year || this.years().includes(year) ? this.years() : [...this.years(), year]);
  });
}
