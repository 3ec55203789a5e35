import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/** Makes an `ion-select` open its choices as a full-screen list with this heading. */
@Directive({
  selector: 'ion-select[uvoSelectList]',
  host: { interface: 'modal', 'cancel-text': 'Close', '(document:ionModalDidPresent)': 'dropListRole()' },
})
export class SelectList {
  readonly heading = input.required<string>({ alias: 'uvoSelectList' });

  constructor() {
    const select = inject<ElementRef<HTMLIonSelectElement>>(ElementRef).nativeElement;
    effect(() => {
      select.interfaceOptions = { header: this.heading(), htmlAttributes: { 'aria-label': this.heading() } };
    });
  }

  /** Ionic puts the radio group into a list, which screen readers then announce as empty. */
  protected dropListRole(): void {
    document.querySelector('ion-select-modal ion-list')?.removeAttribute('role');
  }
}
