/*
 * Draws a stack of three cards, for show only and hidden from screen readers. They share one grid
 * cell, so the last in the template lies on top, and the two before it are shifted down and shrunk
 * by their position among the children. Adding or reordering elements therefore changes which card
 * gets which offset.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Picture } from '@app/ui/picture';
import { ChoiceBadge } from '@app/ui/choice-badge';

/** An illustration of the swipe cards, with the top one moving to a side. */
@Component({
  selector: 'app-demo-cards',
  imports: [ChoiceBadge, Picture],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: `
    <div class="uvo-card"></div>
    <div class="uvo-card"></div>
    <div class="uvo-card" [class]="swipe()">
      <uvo-picture country="GB" name="Cards" />
      <i></i><i></i><i></i>
      @if (swipe(); as side) {
        <uvo-choice-badge [side]="side" />
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      width: 220px;
      margin: var(--uvo-space-4) auto var(--uvo-space-6);
    }
    .uvo-card {
      grid-area: 1 / 1;
      position: relative;
      overflow: hidden;
      padding-bottom: var(--uvo-space-5);
    }
    .uvo-card:nth-child(1) {
      transform: translateY(28px) scale(0.86);
    }
    .uvo-card:nth-child(2) {
      transform: translateY(14px) scale(0.93);
    }
    .left {
      transform: translateX(-32px) rotate(-8deg);
    }
    .right {
      transform: translateX(32px) rotate(8deg);
    }
    i {
      display: block;
      height: 10px;
      margin: var(--uvo-space-3) var(--uvo-space-4) 0;
      border-radius: 5px;
      background: var(--uvo-fill);
    }
    i:last-of-type {
      width: 45%;
    }
    uvo-choice-badge {
      position: absolute;
      top: var(--uvo-space-4);
      left: calc(50% - 32px);
    }
  `,
})
export class DemoCards {
  /**
   * The value doubles as the CSS class of the top card and the side of its badge. With 'left' the
   * card moves 32px left and tilts by 8 degrees; without a value it lies straight and has no
   * badge.
   */
  readonly swipe = input<'left' | 'right'>();
}
