/*
 * Stacks a snow-capped mountain, four layers of hills that hide its foot, a row of small trees and
 * three sheep. `dice` shifts the trees and two of the sheep; the third stays where it is.
 */
import { CREAM, type Palette, SNOW } from '../palette';
import { circle, each, ellipse, path, place, rect, roundTree } from '../pieces';
import type { Landmark } from './landmark';

/**
 * The snow starts with the same curve as the crater rim, from 176 to 222. Change both together, or
 * the mountain shows above the snow.
 */
const mountain = ({ middle, dark }: Palette) =>
  path('M60 240L176 92q22-12 46 0L346 240z', middle) +
  path('M222 92L346 240H214L196 130z', dark, 0.16) +
  path('M176 92q22-12 46 0l22 27-14 8-12-12-14 16-16-14-12 12-12-10z', SNOW);

const hills = ({ hill, hillShade, tree }: Palette) =>
  path('M0 214C60 178 120 184 190 214S330 200 400 190V300H0z', hill) +
  path('M190 214C250 180 330 178 400 190V300H120z', hillShade, 0.55) +
  path('M0 250C90 214 190 222 260 246S360 250 400 238V300H0z', hillShade) +
  path('M0 276C110 246 240 262 400 262V300H0z', tree);

/**
 * The legs come first so that the body covers their upper ends, and the face last so that it lies
 * over the wool. Positions are cut to whole numbers here, so callers can add dice to them.
 */
const sheep = (x: number, y: number, scale: number, { dark }: Palette) =>
  place(
    Math.trunc(x),
    Math.trunc(y),
    scale,
    rect(-6, 4, 3, 8, dark) +
      rect(5, 4, 3, 8, dark) +
      ellipse(0, 0, 13, 9, CREAM) +
      circle(-8, -5, 6, CREAM) +
      circle(2, -8, 7, CREAM) +
      ellipse(15, -3, 5, 6, dark),
  );

/** A volcano behind folded hills with sheep. */
export const volcano: Landmark = {
  seed: 'nz',
  sky: [290, 340],
  times: ['noon', 'dawn'],
  draw: (colours, dice) =>
    mountain(colours) +
    hills(colours) +
    each(0, 5, 1, (i) =>
      roundTree(Math.trunc(18 + i * 22 + dice() * 6), 236 + i * 2, 0.62 + dice() * 0.3, colours),
    ) +
    sheep(232 + dice() * 20, 246, 0.9, colours) +
    sheep(286, 256 + dice() * 6, 1.15, colours) +
    sheep(186, 262, 1, colours),
};
