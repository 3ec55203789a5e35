import { Directive, ElementRef, inject } from '@angular/core';

/** Makes the keyboard's "next" key focus the next field; by default it would submit the half-filled form. */
@Directive({ selector: 'form[uvoNextKey]', host: { '(keydown.enter)': 'goOn($event)' } })
export class NextKey {
  private readonly form = inject<ElementRef<HTMLFormElement>>(ElementRef).nativeElement;

  protected goOn(event: Event): void {
    const from = event.target;
    if (!(from instanceof HTMLInputElement) || from.enterKeyHint !== 'next') return;
    const fields = [...this.form.querySelectorAll<HTMLInputElement>('input:not([readonly], [hidden])')];
    const next = fields[fields.indexOf(from) + 1];
    if (!next) return;
    event.preventDefault();
    next.focus();
  }
}
