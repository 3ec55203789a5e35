import { signal } from '@angular/core';
import { SwipeDeck } from './swipe-deck';

const pan = (deltaX: number, velocityX: number, deltaY = 0) => ({ deltaX, deltaY, velocityX });

it.each([
  ['far but slowly', pan(200, 0.2), 'back'],
  ['fast but not far', pan(79, 3), 'back'],
  ['just far and fast enough', pan(80, 0.5), 'right'],
  ['to the other side', pan(-80, -0.5), 'left'],
])('a card moved %s goes where it should', (_, gesture, to) => {
  const deck = new SwipeDeck(signal(['a', 'b']));
  expect(deck.end(gesture, 400)).toMatchObject({ to });
  expect(deck.shift()).toBe(to === 'back' ? null : 'a');
});

it('flies further when it is thrown faster, and turns with the height of the swipe', () => {
  const deck = new SwipeDeck(signal(['a']));
  expect(deck.end(pan(100, 0.7), 400)).toMatchObject({ pose: { x: 600, turn: 0 } });
  expect(deck.end(pan(-100, -2), 400)).toMatchObject({ pose: { x: -1200 } });
  expect(deck.move(pan(100, 0, 40))).toBeNull();
  expect(new SwipeDeck(signal(['a'])).move(pan(100, 0, 40))).toEqual({ x: 100, turn: 1.5 });
  expect(new SwipeDeck(signal(['a'])).move(pan(100, 0, -40))).toEqual({ x: 100, turn: -1.5 });
});

it('removes the thrown card when the next card is touched before the thrown one is out of sight', () => {
  const cards = signal<readonly string[]>(['a', 'b']);
  const deck = new SwipeDeck(cards);
  deck.end(pan(100, 1), 400);
  deck.move(pan(5, 0));
  expect(cards()).toEqual(['b']);
  expect(deck.shift()).toBeNull();
});
