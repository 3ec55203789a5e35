import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** The heading of a new slide or screen takes the focus, so that a screen reader goes on from there. */
@Directive({
  selector: '[appSlideHeading]',
  host: { tabindex: '-1', style: 'outline: none; overflow-wrap: break-word' },
})
export class SlideHeadingDirective {
  constructor() {
    const heading = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      void heading.closest('ion-content')?.scrollToTop?.();
      focusInNextFrame(heading);
    });
  }
}

/** Ionic's elements are laid out a frame after they are created, and nothing hidden can take the focus. */
function focusInNextFrame(heading: HTMLElement): void {
  requestAnimationFrame(() => {
    heading.focus({ preventScroll: true });
    // A loading overlay that is still opening takes the focus, and later returns it to the button that was pressed.
    document
      .querySelector('ion-loading')
      ?.addEventListener('ionLoadingDidDismiss', () => focusInNextFrame(heading), { once: true });
  });
}
