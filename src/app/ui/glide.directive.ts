import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { prefersReducedMotion } from './reduced-motion';

/** The theme's `--uvo-time-move` and `--uvo-ease`. */
const ANIMATION_OPTIONS = {
  duration: 220,
  easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)',
  composite: 'add',
} as const;

/**
 * For a list whose entries may turn out empty: the content below such an entry glides into its place. A jump would
 * move a button during a tap.
 */
@Directive({ selector: '[uvoGlide]' })
export class Glide {
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly heights = new WeakMap<Element, number>();

  constructor() {
    const sizes = new ResizeObserver((entries) => {
      for (const { target, contentRect } of entries) this.heights.set(target, contentRect.height);
    });
    // A mutation is reported before the next layout; a resize only after it.
    const changes = new MutationObserver((records) => {
      for (const { target, addedNodes } of records) {
        if (target !== this.list) this.closeGap(target as Element);
        else
          for (const entry of addedNodes) {
            if (!(entry instanceof Element)) continue;
            sizes.observe(entry);
            changes.observe(entry, { childList: true });
          }
      }
    });
    changes.observe(this.list, { childList: true });
    inject(DestroyRef).onDestroy(() => {
      sizes.disconnect();
      changes.disconnect();
    });
  }

  private closeGap(entry: Element): void {
    const height = this.heights.get(entry);
    if (!height || !entry.matches(':empty')) return;
    this.heights.delete(entry);
    const above = entry.previousElementSibling?.getBoundingClientRect().bottom;
    // The browser's scroll anchoring handles an entry that the student has scrolled past.
    if ((above ?? this.list.getBoundingClientRect().top) < 0) return;
    const gap = height + (parseFloat(getComputedStyle(this.list).rowGap) || 0);
    const frames = prefersReducedMotion()
      ? [{ opacity: 0 }, { opacity: 1 }]
      : [{ transform: `translateY(${gap}px)` }, { transform: 'translateY(0)' }];
    for (let next = entry.nextElementSibling; next; next = next.nextElementSibling)
      next.animate(frames, ANIMATION_OPTIONS);
  }
}
