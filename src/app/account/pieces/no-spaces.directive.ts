import { Directive } from '@angular/core';

/** Addresses and passwords hold no blanks: a typed one does not reach the fields of the form. */
@Directive({ selector: 'form[appNoSpaces]', host: { '(keydown)': 'swallow($event)' } })
export class NoSpaces {
  protected swallow(event: KeyboardEvent): void {
    // Elsewhere the space key presses buttons.
    if (event.key === ' ' && event.target instanceof HTMLInputElement) event.preventDefault();
  }
}
