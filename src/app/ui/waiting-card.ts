import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The skeleton of a picture card. */
@Component({
  selector: 'uvo-waiting-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true', style: 'display: contents' },
  template: `
    <span class="uvo-bone picture"></span>
    <div class="uvo-tile-text">
      <span class="uvo-bone"></span>
      <span class="uvo-bone" style="width: 60%"></span>
    </div>
  `,
  styles: `
    .uvo-bone {
      height: 16px;
      margin: 2px 0;
    }
    .picture {
      aspect-ratio: 8 / 5;
      height: auto;
      margin: 0;
      border-radius: 0;
    }
  `,
})
export class WaitingCard {}
