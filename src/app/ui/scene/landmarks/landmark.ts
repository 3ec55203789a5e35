import type { Dice } from '../dice';
import type { Palette, Time } from '../palette';

export interface Landmark {
  /** Part of every picture's random seed: changing it gives all names new pictures. */
  seed: string;
  /** Where the sky is free: the sun stands in the middle, the birds fly anywhere between. */
  sky: readonly [number, number];
  times: readonly Time[];
  /** Fills the lower part of a canvas 400 wide that ends at 300, hills first. */
  draw: (colours: Palette, dice: Dice) => string;
}
