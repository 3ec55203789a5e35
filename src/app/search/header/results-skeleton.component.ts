/*
 * Draws grey placeholders while results load: one bar for the title, then as many cards as the
 * caller asks for. The whole block is announced as a single progress bar.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** Stands in for the title and the cards of a results page. */
@Component({
  selector: 'app-results-skeleton',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'progressbar', 'aria-label': 'Loading results' },
  template: `
    <span class="uvo-bone title"></span>
    @for (row of placeholders(); track $index) {
      <div class="uvo-card">
        <span class="uvo-bone" style="width: 35%"></span>
        <span class="uvo-bone"></span>
        <span class="uvo-bone" style="width: 70%"></span>
        <span class="uvo-bone" style="width: 50%"></span>
      </div>
    }
  `,
  styles: `
    :host,
    .uvo-card {
      display: grid;
      gap: var(--uvo-space-3);
    }
    :host {
      padding: 0 var(--uvo-gutter) var(--uvo-space-6);
    }
    .title {
      width: 55%;
      height: 26px;
    }
    .uvo-card {
      padding: var(--uvo-space-4);
    }
  `,
})
export class ResultsSkeleton {
  readonly rows = input.required<number>();

  /**
   * Only the length matters: 3 rows give three undefined entries and so three cards, and 0 leaves
   * just the title bar. As the entries are all alike, the template tracks them by index.
   */
  protected readonly placeholders = computed(() => Array.from({ length: this.rows() }));
}
