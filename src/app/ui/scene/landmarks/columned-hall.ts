/*
 * Draws a symmetrical building from back to front: the wide wings, the porch before them, the dome
 * above and the lawn at their feet. The helpers use fixed coordinates, and `draw` leaves out the
 * `dice` it is offered, so this part of the picture varies with the palette alone.
 */
import type { Palette } from '../palette';
import { circle, each, path, rect, roundTree, windows } from '../pieces';
import type { Landmark } from './landmark';

const wings = ({ wall, wallShade, glass }: Palette) =>
  rect(52, 166, 296, 72, wall) +
  rect(52, 158, 296, 10, wallShade) +
  windows([66, 180], [4, 2], [20, 27], [10, 16], glass, 5) +
  windows([264, 180], [4, 2], [20, 27], [10, 16], glass, 5);

/**
 * The end of 244 lets in a sixth column at 243; an end of 243 would drop it. The columns run from
 * 148 to 252, which leaves 6 at both sides of the porch.
 */
const porch = ({ wall, wallShade, roof, roofShade }: Palette) =>
  rect(142, 138, 116, 100, wall) +
  path('M134 138l66-34 66 34z', roof) +
  path('M200 104l66 34h-66z', roofShade) +
  circle(200, 126, 6, wall) +
  each(148, 244, 19, (x) => rect(x, 146, 9, 84, wallShade) + rect(x, 146, 4, 84, '#FFFDF6')) +
  rect(138, 230, 124, 6, wallShade) +
  rect(130, 236, 140, 6, wall);

const dome = ({ wall, wallShade, roof, roofShade, dark, accent }: Palette) =>
  rect(180, 74, 40, 26, wall) +
  rect(201, 74, 19, 26, wallShade) +
  path('M176 76a24 24 0 0 1 48 0z', roof) +
  path('M200 52a24 24 0 0 1 24 24h-24z', roofShade) +
  rect(198.6, 36, 3, 18, dark) +
  path('M201 37l18 5-18 6z', accent);

/**
 * The two shaded mounds come last and overlap the foot of the light path: it spans 140 to 260 at
 * the bottom edge, and they reach in to 150 and 250.
 */
const lawn = ({ hill, hillShade, wall }: Palette) =>
  path('M0 240h400v60H0z', hill) +
  path('M184 242h32l44 58H140z', wall) +
  path('M0 262C60 250 110 262 150 300H0zM400 262C340 250 290 262 250 300h150z', hillShade);

/** A university hall with columns, a dome and a lawn. */
export const columnedHall: Landmark = {
  seed: 'campus',
  sky: [290, 340],
  times: ['noon', 'dawn', 'mist'],
  draw: (colours) =>
    path('M0 206C80 176 150 190 210 196S330 176 400 192V300H0z', colours.far) +
    wings(colours) +
    porch(colours) +
    dome(colours) +
    lawn(colours) +
    roundTree(34, 250, 1.5, colours) +
    roundTree(84, 246, 1, colours) +
    roundTree(368, 252, 1.5, colours) +
    roundTree(318, 246, 1, colours),
};
