import { afterNextRender, ElementRef, inject, Injector } from '@angular/core';

/** Makes a function that brings the first thing that is wrong with the page's form into view. */
export function firstErrorShower(): () => void {
  const injector = inject(Injector);
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const show = () => page.querySelector('uvo-error-line, .failed')?.scrollIntoView({ block: 'center' });
  return () => void afterNextRender(show, { injector });
}
