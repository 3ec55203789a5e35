import { Directive, input } from '@angular/core';

type Field = HTMLInputElement | HTMLTextAreaElement;

const isField = (target: EventTarget | null): target is Field =>
  target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

/**
 * Keeps a text field within its longest length, typed or pasted. Stands on a plain field or on Ionic's around it; both
 * tell their form control of the event that a change raises.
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

  /** A pasted text goes to the end, as much of it as there is room for: what was there before stays whole. */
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
