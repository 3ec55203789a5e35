import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';

/**
 * The foot of an endless list; render it while there are more pages. It asks for the next page when it comes near the
 * screen, and again if the list is still too short after that page. After a failure it waits for a tap, or for the
 * student to scroll away and back. Its content shows while a page loads.
 */
@Component({
  selector: 'uvo-list-end',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div #sensor class="sensor"></div>
    @if (loading()) {
      <ng-content />
    } @else if (failed()) {
      <button type="button" class="uvo-link" (click)="reached.emit()">Try again</button>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
    }
    .sensor {
      position: absolute;
      inset: calc(-1 * var(--uvo-look-ahead, 400px)) 0 0;
      pointer-events: none;
    }
    button {
      min-height: 44px;
      text-align: center;
    }
  `,
})
export class ListEnd {
  readonly loading = input.required<boolean>();
  readonly failed = input(false);
  readonly reached = output<void>();

  private readonly sensor = viewChild.required<ElementRef<HTMLElement>>('sensor');

  constructor() {
    afterRenderEffect((onCleanup) => {
      if (this.loading()) return;
      // A new observer always reports the current state first.
      let skipsFirst = this.failed();
      const observer = new IntersectionObserver((entries) => {
        if (!skipsFirst && entries.at(-1)?.isIntersecting) this.reached.emit();
        skipsFirst = false;
      });
      observer.observe(this.sensor().nativeElement);
      onCleanup(() => observer.disconnect());
    });
  }
}
