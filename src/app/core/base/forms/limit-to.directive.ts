import { Directive, input } from '@angular/core';

type Field = HTMLInputElement | HTMLTextAreaElement;

const isField = (target: EventTarget | null): target is Field =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

/**
 * Limits the length of a text field, for typing and pasting. Works on a native input and on the Ionic element around
 * it; both pass the resulting event to their form control.
 */
@Directive({
  selector: '[LimitTo]',
  host: { '(input)': 'cut($event)', '(paste)': 'paste($event)' },
})
export class LimitToDirective {
  /** Without a length the field takes any text. */
  readonly inputType = input.required<number | null | undefined>({ alias: 'LimitTo' });

  protected cut({ target }: Event): void {
    const length = this.inputType();
    if (length && isField(target) && target.value.length > length)
      write(target, target.value.slice(0, length));
  }

  /** Pasted text is appended, as much as fits; the existing value is never cut. */
  protected paste(event: ClipboardEvent): void {
    const length = this.inputType();
    const { target } = event;
    if (!length || !isField(target)) return;
    event.preventDefault();
    const pasted = event.clipboardData?.getData('text/plain').trim() ?? '';
    write(target, (target.value + pasted).slice(0, length));
  }
}

function write(field: Field, value: string): void {
  field.value = value;
  field.dispatchEvent(new Event('input', { bubbles: true }));
}
