import {
  ChangeDetectorRef,
  computed,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  output,
  signal,
  type WritableSignal,
} from '@angular/core';
import { followPan, type Pan } from './pan';
import { type CardPose, SwipeDeck } from './swipe-deck';

export interface Swipe<Card> {
  card: Card;
  toRight: boolean;
}

/** Straight on the element, so that nothing else is redrawn while a finger moves. */
function place(card: HTMLElement, pose: CardPose | null): void {
  card.style.transform = pose ? `translateX(${pose.x}px) rotate(${pose.turn}deg)` : '';
}

/**
 * Lets the first `<article>` inside follow the finger and be thrown to either side. The host draws the cards and gives
 * them a transition, which the class "moving" has to switch off.
 */
@Directive({ selector: '[uvoSwipeArea]', exportAs: 'uvoSwipeArea' })
export class SwipeArea<Card> {
  /** The owner's own signal: a card that has flown out is removed from it. */
  readonly cards = input.required<WritableSignal<readonly Card[]>>({ alias: 'uvoSwipeArea' });
  /** At the release, while the card is still in the list. */
  readonly swiped = output<Swipe<Card>>();

  /** Where the card under the finger leans. */
  readonly leaning = signal<'left' | 'right' | null>(null);

  private readonly area = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly changes = inject(ChangeDetectorRef);
  private readonly deck = computed(() => new SwipeDeck(this.cards()));

  constructor() {
    inject(DestroyRef).onDestroy(
      followPan(this.area, { move: (pan) => this.handlePan(pan), end: (pan) => this.handlePanEnd(pan) }),
    );
  }

  /** A swipe for keyboards and screen readers: 1 to the right, -1 to the left. */
  choose(way: 1 | -1): void {
    const pan = { deltaX: way * 100, deltaY: 0, velocityX: way };
    this.handlePan(pan);
    this.handlePanEnd(pan);
  }

  private handlePan(pan: Pan): void {
    const count = this.cards()().length;
    const pose = this.deck().move(pan);
    // A card that was still flying was removed: the next one has to be rendered on top before it can be dragged.
    if (this.cards()().length < count) this.changes.detectChanges();
    const top = this.area.querySelector('article');
    if (!pose || !top) return;
    top.classList.add('moving');
    place(top, pose);
    this.leaning.set(pose.x > 0 ? 'right' : 'left');
  }

  private handlePanEnd(pan: Pan): void {
    this.leaning.set(null);
    const top = this.area.querySelector('article');
    const [card] = this.cards()();
    if (!top || card === undefined) return;
    const release = this.deck().end(pan, document.documentElement.clientWidth);
    top.classList.remove('moving');
    place(top, release.to === 'back' ? null : release.pose);
    if (release.to === 'back') return;
    this.swiped.emit({ card, toRight: release.to === 'right' });
    void this.handleShift(top);
  }

  /** The card leaves the deck once it has flown out, unless a new swipe has taken it off before. */
  private async handleShift(element: HTMLElement): Promise<void> {
    await Promise.allSettled(element.getAnimations().map(({ finished }) => finished));
    this.deck().shift();
  }
}
