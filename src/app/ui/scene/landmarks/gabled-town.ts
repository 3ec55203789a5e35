/*
 * Lines up nine houses of varying height along a quay, with a church behind and a boat on the
 * water before them. The houses are computed first, because they take their numbers from `dice`
 * ahead of the ripples and the boat, but they are joined in after the church so that they cover
 * its lower part.
 */
import type { Palette } from '../palette';
import { circle, path, place, rect, ripples, roundTree, windows } from '../pieces';
import type { Landmark } from './landmark';

const church = ({ wallShade, roofShade, glass }: Palette) =>
  rect(188, 96, 24, 140, wallShade) + path('M184 96l16-56 16 56z', roofShade) + circle(200, 116, 7, glass);

/**
 * Stands on 238 and grows upwards. A height of 58 puts the top at 180 and gives two rows of
 * windows, a height of 103 gives five.
 */
function house(x: number, width: number, height: number, isLight: boolean, colours: Palette): string {
  const top = 238 - height;
  const roof = isLight ? colours.roof : colours.roofShade;
  return (
    rect(x, top, width, height, isLight ? colours.wall : colours.wallShade) +
    rect(x + width * 0.62, top, width * 0.38, height, '#0B2244', 0, 0.08) +
    path(`M${x - 3} ${top}L${x + width / 2} ${top - width * 0.5}L${x + width + 3} ${top}z`, roof) +
    windows(
      [x + width * 0.2, top + 8],
      [2, Math.max(1, Math.floor(height / 20))],
      [width * 0.38, 17],
      [width * 0.2, 9],
      colours.glass,
      1,
    ) +
    rect(x + width * 0.72, top - width * 0.36, 5, 12, roof)
  );
}

const boat = ({ wall, roof, glass }: Palette) =>
  path('M0 0h84l-10 13H8z', roof) +
  rect(18, -12, 46, 12, wall, 3) +
  windows([23, -9], [4, 1], [10, 9], [6, 6], glass, 1);

/** Gabled houses at a canal. */
export const gabledTown: Landmark = {
  seed: 'de',
  sky: [70, 130],
  times: ['mist', 'noon'],
  draw(colours, dice) {
    let x = -8;
    // The widths add up to 408, so a row that starts at -8 ends at 400. A change to one width
    // needs another to make up for it.
    const houses = [46, 40, 52, 42, 50, 44, 48, 46, 40].map((width, i) => {
      // Stays between 58 and 103. The second house, for example, gets 37 plus 0 to 19; from 46 on
      // the remainder starts again at 0.
      const height = 58 + ((i * 37 + Math.trunc(dice() * 20)) % 46);
      const drawing = house(x, width - 3, height, i % 2 > 0, colours);
      x += width;
      return drawing;
    });
    return (
      path('M0 190C70 160 130 172 200 184S330 160 400 178V300H0z', colours.far) +
      church(colours) +
      houses.join('') +
      rect(0, 236, 400, 6, colours.dark) +
      rect(0, 242, 400, 58, colours.water) +
      ripples(248, 300, colours, dice) +
      [26, 118, 268, 352].map((at) => roundTree(at, 240, 0.8, colours)).join('') +
      place(Math.trunc(120 + dice() * 90), 274, 1, boat(colours))
    );
  },
};
