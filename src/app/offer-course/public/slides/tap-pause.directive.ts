import { Directive, effect, input, signal } from '@angular/core';

const PAUSE_MS = 500;

/**
 * Ignores taps for a moment after the element appears or its value changes. The buttons of one slide are where those
 * of the last one stood, so the second tap of a double tap would otherwise pass a slide that nobody has seen.
 */
@Directive({ selector: '[appTapPause]', host: { '[style.pointer-events]': 'isPaused() ? "none" : null' } })
export class TapPauseDirective {
  readonly appTapPause = input<unknown>();

  protected readonly isPaused = signal(true);

  constructor() {
    effect((onCleanup) => {
      this.appTapPause();
      this.isPaused.set(true);
      const timer = setTimeout(() => this.isPaused.set(false), PAUSE_MS);
      onCleanup(() => clearTimeout(timer));
    });
  }
}
