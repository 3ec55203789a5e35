import { afterNextRender, ElementRef, inject, Injector } from '@angular/core';

/** Returns a function that scrolls the form's first error into view. */
export function firstErrorShower(): () => void {
  const injector = inject(Injector);
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const show = () => page.querySelector('uvo-error-line, .failed')?.scrollIntoView({ block: 'center' });
  return () => void afterNextRender(show, { injector });
}
