/**
 * Holds the colours of the scenes, one full set for each of four times of day. Landmarks and
 * pieces receive a `Palette` and pick colours by role, so one drawing works at any time. The
 * `Record` type makes the compiler ask for a full set when a time is added.
 */
export type Time = 'dawn' | 'noon' | 'dusk' | 'mist';

/** Light comes from the left: what has a `...Shade` shows it on its right side. */
export interface Palette {
  /**
   * The two sky colours become the upper and lower stop of the gradient in `picture`.
   */
  skyTop: string;
  skyBottom: string;
  sun: string;
  cloud: string;
  /**
   * Distance goes from `far` over `middle` to `hill`: the palettes get darker towards the viewer,
   * which gives the scene its depth.
   */
  far: string;
  middle: string;
  hill: string;
  hillShade: string;
  tree: string;
  dark: string;
  water: string;
  ripple: string;
  wall: string;
  wallShade: string;
  roof: string;
  roofShade: string;
  /**
   * Dark by day but a light yellow at dusk, so that windows look lit. Don't count on it being
   * darker than the wall.
   */
  glass: string;
  accent: string;
}

export const HALO = '#FFF2CC';
/**
 * These stay the same at any time of day, unlike the colours in a palette.
 */
export const SNOW = '#FFFFFF';
export const CREAM = '#FFF9EC';

export const PALETTES: Record<Time, Palette> = {
  dawn: {
    skyTop: '#9CCBF0',
    skyBottom: '#FFE4C4',
    sun: '#FFB43B',
    cloud: '#FFF4E6',
    far: '#B3C9E6',
    middle: '#7FA3D1',
    hill: '#4E9A86',
    hillShade: '#2F7D74',
    tree: '#1F5F62',
    dark: '#123B57',
    water: '#5FA8D8',
    ripple: '#8CC4E6',
    wall: '#FFF3E2',
    wallShade: '#EBD3B8',
    roof: '#E0603A',
    roofShade: '#B9472A',
    glass: '#27507E',
    accent: '#F2A03D',
  },
  noon: {
    skyTop: '#5DB1EA',
    skyBottom: '#D9F0FF',
    sun: '#FFD35C',
    cloud: '#FFFFFF',
    far: '#A6CFE8',
    middle: '#6FAFD3',
    hill: '#7CC072',
    hillShade: '#48A06A',
    tree: '#237A5E',
    dark: '#12506A',
    water: '#3A8FD0',
    ripple: '#6DB4E4',
    wall: '#FFF7EA',
    wallShade: '#E8D9C3',
    roof: '#DE5B3B',
    roofShade: '#B54329',
    glass: '#2B5C8F',
    accent: '#FFB43B',
  },
  dusk: {
    skyTop: '#2C4A8C',
    skyBottom: '#F9B384',
    sun: '#FFD66B',
    cloud: '#F7C6A8',
    far: '#8A83B8',
    middle: '#5D64A3',
    hill: '#3E5C8F',
    hillShade: '#2B4676',
    tree: '#1C3361',
    dark: '#10244A',
    water: '#4A6BA8',
    ripple: '#E79F86',
    wall: '#FBE3CE',
    wallShade: '#C99F99',
    roof: '#B34B4A',
    roofShade: '#86384A',
    glass: '#FFD98A',
    accent: '#FFB43B',
  },
  mist: {
    skyTop: '#BFE1E6',
    skyBottom: '#FFF3DC',
    sun: '#F79A45',
    cloud: '#FFFFFF',
    far: '#B9D6DA',
    middle: '#85B8BF',
    hill: '#5FA59A',
    hillShade: '#37817F',
    tree: '#1F6168',
    dark: '#124356',
    water: '#6FB3C2',
    ripple: '#A5D3D9',
    wall: '#FFF6E8',
    wallShade: '#E3D3BE',
    roof: '#DB6B45',
    roofShade: '#B14F31',
    glass: '#2C5F7C',
    accent: '#F2A03D',
  },
};
