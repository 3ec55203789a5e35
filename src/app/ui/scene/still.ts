import { hash } from './dice';
import { HALO, PALETTES, type Time } from './palette';
import { circle, cloud, ellipse, picture } from './pieces';

interface StillOptions {
  /** Only the sun and the objects, without sky and land. */
  bare?: boolean;
}

const object = (x: number, y: number, size: number, drawing: string) =>
  `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${drawing}</svg>`;

/**
 * One object on a hill before the sun, or a large and a small one, as SVG text.
 *
 * @param objects A name, or two with a plus between them: 'house+key'.
 * @param art Gives the inner SVG of an object, drawn on 32 x 32.
 */
export function still(
  objects: string,
  time: Time,
  art: (name: string) => string,
  { bare = false }: StillOptions = {},
): string {
  const colours = PALETTES[time];
  const id = 't' + hash(objects + time).toString(36);
  const [large = '', small] = objects.split('+');
  const ground = bare ? 214 : 222;
  const x = small ? 94 : 124;

  let drawing = bare
    ? circle(200, 140, 104, colours.sun, 0.28)
    : `<rect width="400" height="252" fill="url(#${id})"/>` +
      cloud(20, 74, 0.8, colours.cloud) +
      cloud(318, 60, 0.7, colours.cloud) +
      circle(200, 140, 104, HALO, 0.42);
  drawing += circle(200, 140, 82, colours.sun);
  if (!bare)
    drawing += ellipse(200, 420, 420, 216, colours.hillShade) + ellipse(200, 444, 420, 216, colours.tree);
  if (small)
    drawing += ellipse(262, ground - 1, 38, 5, colours.dark, 0.25) + object(214, ground - 90, 96, art(small));
  if (!bare) drawing += ellipse(x + 76, ground, 58, 7, colours.dark, 0.25);
  drawing += object(x, ground - (bare ? 150 : 144), 152, art(large));

  return picture('0 0 400 252', 'xMidYMid', id, colours, drawing);
}
