import { Directive } from '@angular/core';

/** E-mails and passwords contain no spaces, so the form's fields ignore the space key. */
@Directive({ selector: 'form[appNoSpaces]', host: { '(keydown)': 'swallow($event)' } })
export class NoSpaces {
  protected swallow(event: KeyboardEvent): void {
    // Elsewhere the space key presses buttons.
    if (event.key === ' ' && event.target instanceof HTMLInputElement) event.preventDefault();
  }
}
