/*
 * Draws the sea first and sets two cliffs into it, which cover the ripples that fall behind them.
 * The tower and the cottage follow, since they stand on the left cliff, and foam at the feet of
 * the cliffs comes last. `dice` moves nothing but the ripples.
 */
import { CREAM, type Palette, SNOW } from '../palette';
import { path, rect, ripples } from '../pieces';
import type { Landmark } from './landmark';

const cliffs = ({ hill, hillShade, dark }: Palette) =>
  path('M0 176C70 168 150 172 196 178L210 300H0z', hillShade) +
  path('M150 182L196 178 214 300H130z', dark, 0.28) +
  path('M0 160C70 148 150 152 202 168 208 178 200 184 192 184 130 178 60 180 0 186z', hill) +
  path('M400 206C360 200 318 204 296 214L286 300H400z', hillShade) +
  path('M400 194C352 190 316 198 290 212 300 222 330 220 400 216z', hill);

/**
 * The two bands repeat the split of the wall, lit up to 127 and shaded from there to 140. The beam
 * comes last and is see-through; it widens from 10 at the lamp to 66 at its far end, across the
 * sky over the open sea.
 */
const tower = ({ wallShade, roof, roofShade, dark, accent }: Palette) =>
  rect(110, 78, 30, 88, CREAM) +
  rect(127, 78, 13, 88, wallShade) +
  [92, 126].map((y) => rect(110, y, 30, 14, roof) + rect(127, y, 13, 14, roofShade)).join('') +
  rect(104, 72, 42, 7, dark) +
  rect(114, 54, 22, 18, accent) +
  path('M110 54l15-14 15 14z', roofShade) +
  path('M136 58L330 26V92L136 68z', '#FFF3C9', 0.35);

const cottage = ({ wall, roof, roofShade, glass }: Palette) =>
  rect(40, 140, 46, 26, wall) +
  path('M34 140l10-16h38l10 16z', roofShade) +
  rect(58, 150, 9, 16, roof) +
  rect(46, 147, 8, 8, glass) +
  rect(72, 147, 8, 8, glass);

/** A lighthouse on a cliff. */
export const lighthouse: Landmark = {
  seed: 'ie',
  sky: [250, 330],
  times: ['mist', 'dawn'],
  draw: (colours, dice) =>
    rect(0, 196, 400, 104, colours.water) +
    ripples(206, 292, colours, dice) +
    cliffs(colours) +
    tower(colours) +
    cottage(colours) +
    path('M196 296q10-12 22 0zM262 298q12-14 26 0z', SNOW, 0.7),
};
