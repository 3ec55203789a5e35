/*
 * Sets four curved roofs on a base at the water, before a bridge in a single colour. The roofs are
 * drawn from right to left, so a later one overlaps its right-hand neighbour. The base then hides
 * their feet, and the water hides the lower edge of the base. Ripples and ferry come last and take
 * their numbers from `dice` in that order.
 */
import { CREAM, type Palette } from '../palette';
import { each, path, place, rect, ripples, stroke, windows } from '../pieces';
import type { Landmark } from './landmark';

const archBridge = ({ middle }: Palette) =>
  stroke('M-30 214C60 120 190 120 270 214', middle, 9) +
  stroke('M-30 214C70 148 180 148 270 214', middle, 4) +
  each(0, 250, 20, (x) => {
    const along = (x + 30) / 300;
    // Follows the upper arch. Such a curve rises about three quarters of the way to its control
    // points, 94 above its ends: at 120 the top is 214 - 94 * 0.76 = 142.6, inside the thick
    // stroke.
    const top = 214 - 4 * 94 * along * (1 - along) * 0.76;
    return rect(x, top, 2.5, 214 - top, middle);
  }) +
  rect(0, 206, 400, 5, middle) +
  rect(14, 164, 18, 60, middle) +
  rect(214, 164, 18, 60, middle);

/**
 * Both shapes reuse `tip` and `back`, so the shaded part ends exactly on the outline of the roof.
 * The tip sits at 72% of the width: for 196, 96 and 112 it is at 265.12, 126.
 */
function shell(x: number, width: number, height: number, { wall, wallShade }: Palette): string {
  const tip = `${x + width * 0.72} ${238 - height}`;
  const back = `C${x + width * 0.62} ${238 - height * 0.55} ${x + width * 0.8} ${238 - height * 0.2} ${x + width} 238`;
  return (
    path(
      `M${x} 238C${x + 2} ${238 - height * 0.7} ${x + width * 0.35} ${238 - height} ${tip}${back}z`,
      wall,
    ) +
    path(
      `M${tip}${back}H${x + width * 0.5}C${x + width * 0.42} ${238 - height * 0.5} ${x + width * 0.5} ${238 - height * 0.85} ${tip}z`,
      wallShade,
    )
  );
}

const ferry = ({ roof }: Palette) =>
  path('M0 0h62l-8 12H8z', CREAM) +
  rect(10, -10, 40, 10, roof, 2) +
  windows([14, -8], [4, 1], [9, 9], [6, 5], CREAM, 1) +
  rect(22, -18, 20, 8, CREAM, 2);

/** Shell roofs at a harbour, an arch bridge behind them. */
export const shellRoofs: Landmark = {
  seed: 'au',
  sky: [60, 150],
  times: ['noon', 'dusk'],
  draw: (colours, dice) =>
    path('M0 216C80 200 150 208 230 204S350 196 400 206V300H0z', colours.far) +
    archBridge(colours) +
    shell(300, 70, 52, colours) +
    shell(252, 84, 84, colours) +
    shell(196, 96, 112, colours) +
    shell(160, 70, 58, colours) +
    rect(146, 234, 236, 12, colours.roofShade) +
    rect(138, 244, 252, 8, colours.wallShade) +
    rect(0, 250, 400, 50, colours.water) +
    ripples(256, 300, colours, dice) +
    place(Math.trunc(40 + dice() * 40), 270, 1, ferry(colours)),
};
