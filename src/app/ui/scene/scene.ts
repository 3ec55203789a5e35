import { diceOf, hash } from './dice';
import { clockTower } from './landmarks/clock-tower';
import { columnedHall } from './landmarks/columned-hall';
import { gabledTown } from './landmarks/gabled-town';
import { hangingBridge } from './landmarks/hanging-bridge';
import type { Landmark } from './landmarks/landmark';
import { lighthouse } from './landmarks/lighthouse';
import { shellRoofs } from './landmarks/shell-roofs';
import { snowPeaks } from './landmarks/snow-peaks';
import { volcano } from './landmarks/volcano';
import { HALO, PALETTES, type Time } from './palette';
import { bird, circle, cloud, picture } from './pieces';

interface SceneOptions {
  /** The height of a canvas 400 wide. Above 320 the scene is tall, with a larger sun and a high sky. */
  height?: number;
  /** How much of the foreground to leave out, for a flat frame. */
  cut?: number;
  /** Without it the name picks the time of day. */
  time?: Time;
}

const LANDMARKS = new Map<string, Landmark>([
  ['gb', clockTower],
  ['uk', clockTower],
  ['au', shellRoofs],
  ['ca', snowPeaks],
  ['us', hangingBridge],
  ['nz', volcano],
  ['ie', lighthouse],
]);
const REST_OF_EUROPE =
  'ad al at ba be bg by ch cy cz de dk ee es fi fr gr hr hu is it li lt lu lv mc md me mk mt nl no pl pt ro rs ru se si sk sm ua va xk';
for (const code of REST_OF_EUROPE.split(' ')) LANDMARKS.set(code, gabledTown);

/** Every third name shows the hall, so that a slider of one country does not repeat one picture. */
function landmarkOf(country: string, name: string): Landmark {
  return (hash(name) % 3 && LANDMARKS.get(country.toLowerCase())) || columnedHall;
}

/** The name's own time of day, or another one if that landmark at that time is among the `taken` keys. */
export function unusedLook(
  country: string,
  name: string,
  taken: readonly (string | undefined)[],
): { key: string; time: Time } {
  const { seed, times } = landmarkOf(country, name);
  const own = times[hash(name) % times.length]!;
  const keyOf = (time: Time) => `${seed}-${time}`;
  const candidates = [own, ...times, ...(Object.keys(PALETTES) as Time[])];
  const time = candidates.find((candidate) => !taken.includes(keyOf(candidate))) ?? own;
  return { key: keyOf(time), time };
}

/** A flat landscape as an SVG string, always the same for the same country and name. */
export function scene(
  country: string | null | undefined,
  title?: string | null,
  { height = 300, cut = 0, time }: SceneOptions = {},
): string {
  const name = title ?? '';
  const { seed, sky, times, draw } = landmarkOf(country ?? '', name);
  const colours = PALETTES[time ?? times[hash(name) % times.length]!];
  const dice = diceOf(seed + name);
  const id = 's' + hash(seed + name + height + cut).toString(36);
  const isTall = height > 320;
  const top = 300 - cut - height;
  const [left, right] = sky;

  const sunX = Math.trunc((left + right) / 2 + (dice() - 0.5) * 24);
  const sunY = Math.trunc((isTall ? 146 : 116) + dice() * 12);
  const x = left + dice() * (right - left);
  const y = Math.max(top + 40, isTall ? top + height * 0.3 : 46) + dice() * 16;
  const cloudY = top + (isTall ? height * 0.2 : 40);
  const birdX = Math.trunc(isTall ? 250 : x > 200 ? x - 34 : x + 26);

  return picture(
    `0 ${top} 400 ${height}`,
    'xMidYMax',
    id,
    colours,
    `<rect y="${top}" width="400" height="${230 - top}" fill="url(#${id})"/>` +
      circle(sunX, sunY, isTall ? 84 : 66, HALO, 0.42) +
      circle(sunX, sunY, isTall ? 58 : 46, colours.sun) +
      cloud(Math.trunc(x > 200 ? x - 190 : x + 70), Math.trunc(cloudY + dice() * 10), 0.8, colours.cloud) +
      cloud(Math.trunc(x > 200 ? x - 110 : x + 170), Math.trunc(cloudY + 36), 0.5, colours.cloud) +
      bird(birdX, Math.trunc(y + 30), 1, colours.dark) +
      bird(birdX + 18, Math.trunc(y + 40), 0.8, colours.dark) +
      draw(colours, dice),
  );
}
