/*
 * Draws a skyline, a bank and the water, then a bridge over all of them, so that its towers stand
 * in the water. The two cables are one stroked curve, and the hangers find their upper ends with
 * formulas that follow it closely. Moving the curve therefore means adjusting three formulas. Only
 * the ripples depend on `dice`.
 */
import type { Palette } from '../palette';
import { each, path, rect, ripples, stroke, windows } from '../pieces';
import type { Landmark } from './landmark';

const skyline = ({ far, middle, wall }: Palette) =>
  [40, 64, 52, 88, 70, 112, 58, 80, 46, 66]
    .map((height, i) => {
      // Ten buildings 17 wide at a step of 19 fill the right half, from 214 to 402. They reach
      // down to 232, where the water from 228 hides their feet.
      const x = 214 + i * 19;
      return (
        rect(x, 222 - height, 17, height + 10, i % 2 ? far : middle) +
        windows([x + 3, 228 - height], [2, Math.floor(height / 14)], [7, 12], [3, 6], wall)
      );
    })
    .join('') + path('M292 110l8-34 8 34z', middle);

const tower = (x: number, { roof, roofShade, wallShade }: Palette) =>
  rect(x, 104, 7, 156, roof) +
  rect(x + 11, 104, 7, 156, roofShade) +
  [112, 146, 180].map((y) => rect(x, y, 18, 6, roof)).join('') +
  rect(x - 5, 254, 28, 12, wallShade, 2);

const bridge = (colours: Palette) =>
  stroke('M-40 150C20 210 60 220 96 118C140 232 236 232 284 118C320 200 360 214 420 176', colours.roof, 3.4) +
  each(108, 280, 13, (x) => {
    // A parabola from one tower to the other: at 96 and 284 the top is 118, halfway it is 118 + 87
    // = 205, near the lowest point of the cable. The deck, drawn later, covers the lower ends at
    // 222.
    const along = (x - 96) / 188;
    const top = 118 + 4 * 87 * along * (1 - along);
    return rect(x, top, 1.6, 222 - top, colours.roof);
  }) +
  each(8, 90, 13, (x) => {
    const rise = 86 * (x / 96) ** 3;
    return rect(x, 204 - rise, 1.6, 18 + rise, colours.roof);
  }) +
  each(298, 400, 13, (x) => {
    // The cap holds beyond 384: the last hanger, at 389, would give 1.05 and gets the full fall of
    // 82, so its top is at 200.
    const fall = 82 * Math.sqrt(Math.min(1, (x - 284) / 100));
    return rect(x, 118 + fall, 1.6, 104 - fall, colours.roof);
  }) +
  rect(0, 220, 400, 8, colours.roofShade) +
  rect(0, 218, 400, 3, colours.roof) +
  tower(88, colours) +
  tower(276, colours);

/** A hanging bridge before a skyline. */
export const hangingBridge: Landmark = {
  seed: 'us',
  sky: [150, 230],
  times: ['dusk', 'mist'],
  draw: (colours, dice) =>
    skyline(colours) +
    path('M0 222C40 176 90 178 130 206S170 222 190 226H0z', colours.hill) +
    path('M0 232C60 204 120 214 170 232z', colours.hillShade) +
    rect(0, 228, 400, 72, colours.water) +
    ripples(250, 300, colours, dice) +
    bridge(colours),
};
