/*
 * Turns numbers and colours into strings of SVG, which callers join with `+`; what comes later in
 * the string lies on top. The basic shapes return one element, and the larger pieces are built
 * from them, mostly around an origin that `place` then moves and scales. Values enter the
 * attributes unescaped, so text from the data must not be passed in.
 */
import type { Dice } from './dice';
import type { Palette } from './palette';

type Pair = readonly [number, number];

/**
 * An opacity of 0 counts as not given, and the shape is drawn solid. The same goes for a radius of
 * 0 in `rect`, which lets a caller skip the radius and still set the opacity.
 */
const see = (opacity?: number) => (opacity ? ` opacity="${opacity}"` : '');

export const rect = (
  x: number,
  y: number,
  width: number,
  height: number,
  fill: string,
  radius?: number,
  opacity?: number,
) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}"${radius ? ` rx="${radius}"` : ''}${see(opacity)}/>`;

export const path = (line: string, fill: string, opacity?: number) =>
  `<path d="${line}" fill="${fill}"${see(opacity)}/>`;

export const circle = (x: number, y: number, radius: number, fill: string, opacity?: number) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"${see(opacity)}/>`;

export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string, opacity?: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"${see(opacity)}/>`;

export const stroke = (line: string, colour: string, width: number) =>
  `<path d="${line}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`;

/** Draws around 0, 0 and moves the result to its place. */
export const place = (x: number, y: number, scale: number, drawing: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`;

/** A drawing for each step from `start` up to, but excluding, `end`. */
export function each(start: number, end: number, step: number, draw: (at: number) => string): string {
  let drawing = '';
  // The step must be above 0, or the loop would not end. If `start` is not below `end`, the result
  // is an empty string.
  for (let at = start; at < end; at += step) drawing += draw(at);
  return drawing;
}

/**
 * The steps run from one left or top edge to the next, so they include the window itself: from 66,
 * 180 with 4 by 2 windows and steps of 20 and 27, the last one is at 126, 207.
 */
export const windows = (
  [x, y]: Pair,
  [columns, rows]: Pair,
  [stepX, stepY]: Pair,
  [width, height]: Pair,
  fill: string,
  radius?: number,
) =>
  each(0, columns, 1, (column) =>
    each(0, rows, 1, (row) => rect(x + column * stepX, y + row * stepY, width, height, fill, radius)),
  );

export const cloud = (x: number, y: number, scale: number, fill: string) =>
  place(
    x,
    y,
    scale,
    path('M0 0h74a11 11 0 0 0 0-22h-6a20 20 0 0 0-37-9 15 15 0 0 0-23 10A11 11 0 0 0 0 0z', fill),
  );

export const bird = (x: number, y: number, size: number, colour: string) => {
  // The minus sign is part of the text and also separates the two numbers, so `size` must not be
  // negative. A size of 1 gives `q4-5 8 0`, and two wings span 16.
  const wing = `q${4 * size}-${5 * size} ${8 * size} 0`;
  return stroke(`M${x} ${y}${wing}${wing}`, colour, 1.6);
};

/**
 * The origin is at the foot of the trunk, which goes 2 further down into the ground. The crown
 * ends 44 above it, times `scale`.
 */
export const roundTree = (x: number, y: number, scale: number, { dark, tree, hillShade }: Palette) =>
  place(
    x,
    y,
    scale,
    rect(-2, -14, 4, 16, dark) +
      circle(0, -28, 16, tree) +
      path('M0-44a16 16 0 0 0 0 32 20 20 0 0 1 0-32z', hillShade),
  );

/**
 * Takes three numbers from `dice` for each of nine dashes, in the order height, left edge, length.
 * The margin of 4 keeps them inside the water: 272 and 300 give 276 to 295. Dashes near the right
 * edge may run past 400.
 */
export const ripples = (top: number, bottom: number, { ripple }: Palette, dice: Dice) =>
  each(0, 9, 1, () => {
    const y = Math.trunc(top + 4 + dice() * (bottom - top - 8));
    const x = Math.trunc(dice() * 360);
    return rect(x, y, Math.trunc(18 + dice() * 46), 2.4, ripple, 1.2);
  });

/** The outer element, with the colours of the sky ready as `url(#id)`. */
export const picture = (
  viewBox: string,
  align: 'xMidYMid' | 'xMidYMax',
  id: string,
  { skyTop, skyBottom }: Palette,
  drawing: string,
) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}" preserveAspectRatio="${align} slice" aria-hidden="true">` +
  `<defs><linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${skyTop}"/><stop offset="1" stop-color="${skyBottom}"/></linearGradient></defs>` +
  `${drawing}</svg>`;
