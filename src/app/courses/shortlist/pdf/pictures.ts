import { scene } from '@app/ui/scene/scene';
import type { CourseSummary } from '@wire/courses';
import {
  checkmarkCircle,
  flash,
  locationOutline,
  logoApple,
  logoGooglePlaystore,
  person,
  podiumOutline,
  schoolOutline,
  walletOutline,
} from 'ionicons/icons';

const LOAD_TIMEOUT_MS = 5000;
const ICON_PX = 64;
const LOGO_PX = 160;
export const HEADER_RATIO = 3.4;

const COLOR_TOKENS = {
  navy: 'navy-900',
  onNavy: 'navy-200',
  blue: 'blue-600',
  paleBlue: 'blue-100',
  sun: 'sun-400',
  ink: 'ink',
  quiet: 'ink-2',
  white: 'surface',
  grey: 'page',
  green: 'ok',
  paleGreen: 'ok-soft',
};
export type Colors = Record<keyof typeof COLOR_TOKENS, string>;

const ICONS = {
  person: [person, 'white'],
  level: [schoolOutline, 'blue'],
  location: [locationOutline, 'blue'],
  fee: [walletOutline, 'blue'],
  rank: [podiumOutline, 'blue'],
  flash: [flash, 'green'],
  tick: [checkmarkCircle, 'green'],
  apple: [logoApple, 'white'],
  play: [logoGooglePlaystore, 'white'],
} as const;

export type PictureName = keyof typeof ICONS | 'header' | 'illustration';

/** As data URLs. One that couldn't be loaded is missing. */
export interface Pictures {
  fixed: Partial<Record<PictureName, string>>;
  /** In the order of the courses. */
  logos: (string | undefined)[];
}

export function themeColors(): Colors {
  const style = getComputedStyle(document.documentElement);
  const entries = Object.entries(COLOR_TOKENS).map(([name, token]) => [
    name,
    style.getPropertyValue(`--uvo-${token}`).trim(),
  ]);
  return Object.fromEntries(entries) as Colors;
}

const svgUrl = (svg: string): string => `data:image/svg+xml,${encodeURIComponent(svg)}`;

/** Ionicons take their stroke from the style sheet of `ion-icon`, which a picture doesn't have. */
function iconUrl(icon: string, color: string): string {
  const style = `<style>svg{fill:${color};color:${color};stroke:${color}}.ionicon-fill-none{fill:none}.ionicon-stroke-width{stroke-width:32px}</style>`;
  return svgUrl(icon.slice(icon.indexOf('<svg')).replace('>', `>${style}`));
}

function loadImage(url: string): Promise<HTMLImageElement | undefined> {
  return new Promise((resolve) => {
    // Without CORS the canvas could not be read back.
    const image = Object.assign(new Image(), { crossOrigin: 'anonymous', src: url });
    image.onload = () => resolve(image);
    image.onerror = () => resolve(undefined);
    setTimeout(resolve, LOAD_TIMEOUT_MS, undefined);
  });
}

/** A PDF takes no SVG. A photo fills the frame; anything else is fitted into it and keeps its transparency. */
async function rasterize(url: string | undefined, width: number, height = width, isPhoto = false) {
  const image = url ? await loadImage(url) : undefined;
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d');
  if (!image || !context) return undefined;
  const [ownWidth, ownHeight] = [image.naturalWidth || width, image.naturalHeight || height];
  const scale = (isPhoto ? Math.max : Math.min)(width / ownWidth, height / ownHeight);
  const [drawnWidth, drawnHeight] = [ownWidth * scale, ownHeight * scale];
  context.drawImage(image, (width - drawnWidth) / 2, (height - drawnHeight) / 2, drawnWidth, drawnHeight);
  return canvas.toDataURL(isPhoto ? 'image/jpeg' : 'image/png', 0.85);
}

export async function loadPictures(courses: CourseSummary[], colors: Colors): Promise<Pictures> {
  const header = svgUrl(scene(courses[0]?.countryCode ?? '', 'Shortlist'));
  const loading = [
    ['header', rasterize(header, 1360, 1360 / HEADER_RATIO, true)],
    ['illustration', rasterize('assets/art/luggage.svg', 240)],
    ...Object.entries(ICONS).map(
      ([name, [icon, color]]) => [name, rasterize(iconUrl(icon, colors[color]), ICON_PX)] as const,
    ),
  ] as const;
  const logos = Promise.all(courses.map((course) => rasterize(course.institutionLogoUrl, LOGO_PX)));
  const fixed = await Promise.all(loading.map(async ([name, picture]) => [name, await picture] as const));
  return { fixed: Object.fromEntries(fixed), logos: await logos };
}
