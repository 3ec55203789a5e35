import { inject, Injectable } from '@angular/core';
import { addYears, calendarDay, clampDay, today } from '../../base/dates/calendar-day';
import { Popups } from '../../base/overlay/popups';

/** All days are "yyyy-MM-dd". */
interface DatePickerRequest {
  /** The field's label, shown as the title. */
  label: string;
  /** The day that the field shows; the picker opens on today without one. */
  value?: string;
  /** Defaults to 100 years ago. */
  min?: string;
  /** Defaults to today. */
  max?: string;
}

const DEFAULT_SPAN_YEARS = 100;

/** The date picker of all forms. */
@Injectable({ providedIn: 'root' })
export class DatePickerService {
  private readonly popups = inject(Popups);

  /** Resolves with the picked day as "yyyy-MM-dd", or undefined when the student cancels. */
  async open({ label, ...request }: DatePickerRequest): Promise<string | undefined> {
    const min = calendarDay(request.min) || addYears(today(), -DEFAULT_SPAN_YEARS);
    const latest = calendarDay(request.max) || today();
    // Bounds that come from other fields can cross; the wheel would then have no day at all.
    const max = latest < min ? min : latest;
    const value = clampDay(calendarDay(request.value) || today(), min, max);
    const { DatePickerComponent } = await import('./date-picker.component');
    return this.popups.openModal(DatePickerComponent, {
      label,
      inputs: { label, value, min, max },
      cssClass: 'uvo-popup',
    });
  }
}
