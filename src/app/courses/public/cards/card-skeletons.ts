import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** Placeholders for list cards, laid out by the list around them. */
@Component({
  selector: 'app-card-skeletons',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: `
    @for (card of cards(); track $index) {
      <div class="uvo-card">
        <span class="uvo-bone tag"></span>
        <span class="uvo-bone"></span>
        <span class="uvo-bone short"></span>
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    div {
      display: grid;
      gap: var(--uvo-space-3);
      padding: var(--uvo-space-4) var(--uvo-space-4) var(--uvo-space-6);
    }
    .tag {
      width: 96px;
      height: 26px;
      border-radius: var(--uvo-radius-full);
    }
    .short {
      width: 60%;
    }
  `,
})
export class CardSkeletons {
  readonly count = input(4);

  protected readonly cards = computed(() => Array.from({ length: this.count() }));
}
