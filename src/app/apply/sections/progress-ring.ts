import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** How much of a section is filled in. A complete one turns green. */
@Component({
  selector: 'app-progress-ring',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.complete]': 'percentage() >= 100' },
  template: `
    <svg viewBox="0 0 44 44" aria-hidden="true">
      <circle cx="22" cy="22" r="19.5" />
      @if (percentage()) {
        <circle
          class="meter"
          cx="22"
          cy="22"
          r="19.5"
          pathLength="100"
          [style.stroke-dashoffset]="100 - percentage()"
        />
      }
    </svg>
    @if (percentage()) {
      <span>{{ percentage() }}%</span>
    }
  `,
  styles: `
    :host {
      flex: none;
      display: grid;
      place-items: center;
      width: calc(20px + 2rem);
      font: var(--uvo-text-label);
    }
    svg,
    span {
      grid-area: 1 / 1;
    }
    svg {
      rotate: -90deg;
      fill: none;
      stroke: var(--uvo-fill);
      stroke-width: 4.25;
    }
    .meter {
      stroke: var(--uvo-sun-400);
      stroke-linecap: round;
      stroke-dasharray: 100;
      transition: stroke-dashoffset 1s ease-out;
      animation: fill 1s ease-out;
    }
    :host(.complete) .meter {
      stroke: var(--uvo-ok);
    }
    @keyframes fill {
      from {
        stroke-dashoffset: 100;
      }
    }
  `,
})
export class ProgressRing {
  readonly percentage = input.required<number>();
}
