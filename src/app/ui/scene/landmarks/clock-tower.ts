/*
 * Builds a city scene as one string of SVG shapes, painted back to front: far hills, hall, tower,
 * trees, water, bridge, ripples and bus. The helpers draw at fixed coordinates in the colours of
 * the palette. Chance enters in `draw`, where the ripples use `dice` before the bus does, so
 * swapping those two would change the picture of a name.
 */
import { CREAM, type Palette } from '../palette';
import { circle, each, path, place, rect, ripples, stroke, roundTree, windows } from '../pieces';
import type { Landmark } from './landmark';

/**
 * Buttresses and windows share the step of 21, which keeps the windows in the gaps: a buttress
 * fills 150 to 155, the window 159 to 167, and the next buttress starts at 171.
 */
const hall = ({ wall, wallShade, roofShade, glass }: Palette) =>
  rect(150, 168, 210, 62, wall) +
  rect(150, 168, 210, 8, wallShade) +
  each(
    150,
    360,
    21,
    (x) => rect(x, 156, 5, 74, wallShade) + path(`M${x - 1} 156l3.5-12 3.5 12z`, roofShade),
  ) +
  windows([159, 184], [9, 2], [21, 20], [8, 13], glass, 4) +
  rect(300, 120, 38, 110, wall) +
  rect(322, 120, 16, 110, wallShade) +
  path('M297 120l22-22 22 22z', roofShade) +
  windows([307, 132], [2, 4], [14, 22], [7, 12], glass, 3);

const tower = ({ wall, wallShade, roof, roofShade, glass, dark }: Palette) =>
  rect(92, 92, 40, 140, wall) +
  rect(115, 92, 17, 140, wallShade) +
  rect(86, 84, 52, 10, roofShade) +
  rect(86, 122, 52, 5, wallShade) +
  path('M88 84l24-46 24 46z', roof) +
  path('M112 38l24 46h-24z', roofShade) +
  rect(110.5, 24, 3, 18, roofShade) +
  circle(112, 106, 13, glass) +
  circle(112, 106, 10.5, CREAM) +
  stroke('M112 106v-7M112 106l5 3', dark, 2) +
  windows([99, 136], [3, 4], [10, 22], [5, 14], glass, 2.5);

// The arches overlap by 1: edge to edge, a hairline shows between them.
const bridge = ({ wall, wallShade }: Palette) =>
  path('M0 246h400v14H0z', wallShade) +
  each(-10, 400, 70, (x) => path(`M${x} 290V259h71v31h-9a27 24 0 0 0-54 0z`, wallShade)) +
  rect(0, 243, 400, 5, wall);

/**
 * Body and windows keep their colours at any time of day. The wheels reach 4 below the origin, so
 * on the bridge at 243 they end at 247, within the deck's 243 to 248.
 */
const bus = ({ dark }: Palette) =>
  rect(0, -30, 54, 28, '#D9402F', 4) +
  rect(0, -17, 54, 3, '#A82E22') +
  windows([5, -26], [4, 2], [12, 12], [9, 7], '#FFE9CF', 1.5) +
  circle(12, -1, 5, dark) +
  circle(42, -1, 5, dark);

/** A clock tower at a river, a bus on the bridge. */
export const clockTower: Landmark = {
  seed: 'gb',
  sky: [190, 270],
  times: ['dawn', 'noon'],
  // The tower ends at 232, below the waterline at 230, so the water has to come after it to hide
  // its foot.
  draw: (colours, dice) =>
    path('M0 214C60 196 130 200 200 206S340 192 400 204V300H0z', colours.far) +
    hall(colours) +
    tower(colours) +
    roundTree(32, 232, 1.1, colours) +
    roundTree(58, 234, 0.8, colours) +
    roundTree(378, 232, 1, colours) +
    rect(0, 230, 400, 70, colours.water) +
    rect(0, 228, 400, 5, colours.dark) +
    bridge(colours) +
    ripples(272, 300, colours, dice) +
    place(Math.trunc(214 + dice() * 60), 243, 1, bus(colours)),
};
