import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/** Makes an `ion-select` open its choices as a full-screen list with this heading. */
@Directive({
  selector: 'ion-select[uvoSelectList]',
  host: {
    interface: 'modal',
    'cancel-text': 'Close',
    '(document:ionModalDidPresent)': 'onPresented($event)',
  },
})
export class SelectList {
  readonly heading = input.required<string>({ alias: 'uvoSelectList' });

  constructor() {
    const select = inject<ElementRef<HTMLIonSelectElement>>(ElementRef).nativeElement;
    effect(() => {
      select.interfaceOptions = { header: this.heading(), htmlAttributes: { 'aria-label': this.heading() } };
    });
  }

  protected onPresented({ target }: Event): void {
    const list = (target as HTMLElement).querySelector('ion-select-modal ion-list');
    // Ionic puts the radio group into a list, which screen readers then announce as empty.
    list?.removeAttribute('role');
    // It also highlights a choice but leaves the focus on the modal, where the arrow keys do nothing.
    list?.querySelector<HTMLElement>('ion-radio[tabindex="0"]')?.focus();
  }
}
