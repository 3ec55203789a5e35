import { Directive, ElementRef, inject } from '@angular/core';

/** The keyboard's "next" key leads on to the form's next field; by itself it would send the form off half filled. */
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
