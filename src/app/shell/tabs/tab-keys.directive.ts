import { Directive, ElementRef, inject } from '@angular/core';

/**
 * Makes Enter and Space act as a tap on an `ion-tab-button`. The button also needs an `href`: without one, Ionic's
 * inner link can't be focused. The browser must not follow that link, which would reload the app.
 */
@Directive({
  selector: 'ion-tab-button[appTabKeys]',
  host: {
    '(click)': '$event.preventDefault()',
    '(keydown.enter)': 'press($event)',
    '(keydown.space)': 'press($event)',
  },
})
export class TabKeysDirective {
  private readonly button = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    // Ionic would select the tab a second time on keyup.
    this.button.addEventListener('keyup', (event) => event.stopPropagation(), { capture: true });
  }

  protected press(event: Event): void {
    event.preventDefault();
    this.button.click();
  }
}
