import type { WritableSignal } from '@angular/core';
import type { Pan } from './pan';

/** The top card's offset in px and rotation in degrees while it is moved. */
export interface CardPose {
  x: number;
  turn: number;
}

/** How a card was released: back into place, or out to a side. */
type Release = { to: 'back' } | ({ to: 'left' | 'right' } & { pose: CardPose });

/** A card leaves only when it was dragged this far and released at this speed. */
const MIN_SWIPE_PX = 80;
const MIN_SPEED_PX_PER_MS = 0.5;

/** How far a card flies; a fast one flies further. */
const FLIGHT_SCREEN_WIDTHS = 1.5;

const turnOf = ({ deltaX, deltaY }: Pan): number => 0.03 * deltaX * (deltaY / 80);

/**
 * A deck whose top card is swiped away: the gesture's calculations. A card that was thrown stays in the deck until it
 * has flown out of sight or the next one is touched.
 */
export class SwipeDeck<Card> {
  private thrown = false;

  constructor(private readonly cards: WritableSignal<readonly Card[]>) {}

  /** The top card's pose under the finger; null when there is nothing to move. */
  move(pan: Pan): CardPose | null {
    this.shift();
    return pan.deltaX && this.cards().length ? { x: pan.deltaX, turn: turnOf(pan) } : null;
  }

  end(pan: Pan, screenWidth: number): Release {
    if (
      Math.abs(pan.deltaX) < MIN_SWIPE_PX ||
      Math.abs(pan.velocityX) < MIN_SPEED_PX_PER_MS ||
      !this.cards().length
    )
      return { to: 'back' };
    this.thrown = true;
    const way = Math.max(Math.abs(pan.velocityX), 1) * FLIGHT_SCREEN_WIDTHS * screenWidth;
    const isRight = pan.deltaX > 0;
    return { to: isRight ? 'right' : 'left', pose: { x: isRight ? way : -way, turn: turnOf(pan) } };
  }

  /** Takes a thrown card off the deck and returns it. */
  shift(): Card | null {
    const [top, ...rest] = this.cards();
    if (!this.thrown || top === undefined) return null;
    this.thrown = false;
    this.cards.set(rest);
    return top;
  }
}
