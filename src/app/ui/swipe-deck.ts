import type { WritableSignal } from '@angular/core';
import type { Pan } from './pan';

/** Where the top card is while it is not in its place: px to the side, and degrees. */
export interface CardPose {
  x: number;
  turn: number;
}

/** How a card was let go: back into its place, or out to a side. */
export type Release = { to: 'back' } | ({ to: 'left' | 'right' } & { pose: CardPose });

/** A card leaves only when it was moved this far, in px, and let go at this speed, in px per ms. */
const DISTANCE = 80;
const SPEED = 0.5;

/** How far a card flies, in widths of the screen; a fast one flies further. */
const FLIGHT = 1.5;

const turnOf = ({ deltaX, deltaY }: Pan): number => 0.03 * deltaX * (deltaY / 80);

/**
 * A deck whose top card is swiped away: the numbers behind the gesture. A card that was thrown stays in the deck until
 * it has flown out of sight or the next one is touched.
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
    if (Math.abs(pan.deltaX) < DISTANCE || Math.abs(pan.velocityX) < SPEED || !this.cards().length)
      return { to: 'back' };
    this.thrown = true;
    const way = Math.max(Math.abs(pan.velocityX), 1) * FLIGHT * screenWidth;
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
