/*
 * Layers three peaks, a dark foreground and a row of pines, then lays the lake over their feet at
 * 240. A canoe floats on top. The pines, the ripples and the canoe share one `dice`, so a change
 * to how many numbers the pines take also moves what follows them.
 */
import { type Palette, SNOW } from '../palette';
import { circle, each, path, place, rect, ripples, stroke } from '../pieces';
import type { Landmark } from './landmark';

/**
 * `width` is half the width at the foot. The snow follows the left slope down for 26% of it, and
 * its zigzag has to end at the same height on the right slope: the steps -5, 12, -10, 9 and -6 add
 * up to 0. With 200, 66 and 150 it runs from 161 to 239 at 111.24.
 */
const peak = (x: number, top: number, width: number, fill: string, shade: string) =>
  path(`M${x - width} 240L${x} ${top}L${x + width} 240z`, fill) +
  path(`M${x} ${top}L${x + width} 240H${x + width * 0.12}L${x - width * 0.06} ${top + 60}z`, shade) +
  path(
    `M${x} ${top}l${-width * 0.26} ${(240 - top) * 0.26} ${width * 0.12} -5 ${width * 0.1} 12 ${width * 0.08}-10 ${width * 0.1} 9 ${width * 0.12}-6z`,
    SNOW,
  );

const pine = (x: number, y: number, scale: number, { dark, hillShade, tree }: Palette) =>
  place(
    x,
    y,
    scale,
    rect(-2, -6, 4, 8, dark) + path('M0-58L-18-6H0z', hillShade) + path('M0-58L18-6H0z', tree),
  );

const canoe = ({ roof, roofShade, dark, accent }: Palette) =>
  path('M-4-8C10 4 62 4 76-8 74 8 62 12 36 12S-2 8-4-8z', roof) +
  path('M36 12c26 0 38-4 40-20-6 6-20 8-40 8z', roofShade) +
  circle(30, -14, 5, dark) +
  path('M22 2c0-8 4-12 8-12s9 4 9 12z', accent) +
  stroke('M42-18L54 10', dark, 2);

/** Snow peaks and pines, a canoe on the lake. */
export const snowPeaks: Landmark = {
  seed: 'ca',
  sky: [90, 130],
  times: ['dawn', 'noon'],
  draw: (colours, dice) =>
    peak(70, 110, 110, colours.far, colours.middle) +
    peak(330, 104, 120, colours.far, colours.middle) +
    peak(200, 66, 150, colours.middle, colours.middle) +
    path('M200 66L350 240H216L190 130z', colours.dark, 0.18) +
    path('M0 226C90 206 150 222 210 218S330 206 400 222V300H0z', colours.hillShade) +
    each(0, 13, 1, (i) => {
      const x = i * 33 + dice() * 14 - 6;
      // Keeps the view of the lake and the middle peak open. Steps 4 to 7 land here whatever the
      // dice say, since they span 126 to 239, so nine pines remain.
      if (x > 120 && x < 250) return '';
      return pine(Math.trunc(x), Math.trunc(238 + dice() * 6), +(0.7 + dice() * 0.6).toFixed(2), colours);
    }) +
    rect(0, 240, 400, 60, colours.water) +
    path('M120 240h150l-40 30h-60z', colours.ripple, 0.5) +
    ripples(246, 300, colours, dice) +
    place(Math.trunc(150 + dice() * 70), 268, 1, canoe(colours)),
};
