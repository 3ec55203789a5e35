import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { icons } from '@iconify-json/fluent-emoji-flat';
import type { Time } from '../src/app/ui/scene/palette';
import { scene } from '../src/app/ui/scene/scene';
import { still } from '../src/app/ui/scene/still';

const ASSETS = fileURLToPath(new URL('../src/assets/', import.meta.url));

/**
 * File name in assets/art, and what the icon package calls the object. Bell, folder and key are as yellow as the sun
 * disc of an empty state: there the mailbox and the clipboard take their place.
 */
const OBJECTS = {
  bell: 'bell',
  books: 'books',
  calendar: 'spiral-calendar',
  card: 'identification-card',
  clipboard: 'clipboard',
  cup: 'hot-beverage',
  envelope: 'envelope',
  folder: 'open-file-folder',
  gift: 'wrapped-gift',
  globe: 'globe-showing-europe-africa',
  graduate: 'student',
  headset: 'headphone',
  heart: 'red-heart',
  hourglass: 'hourglass-not-done',
  house: 'house-with-garden',
  key: 'key',
  laptop: 'laptop',
  luggage: 'luggage',
  magnifier: 'magnifying-glass-tilted-left',
  mailbox: 'open-mailbox-with-raised-flag',
  party: 'party-popper',
  plane: 'airplane',
  plug: 'electric-plug',
  rocket: 'rocket',
  satellite: 'satellite-antenna',
  school: 'school',
  shield: 'shield',
  speech: 'speech-balloon',
  tick: 'check-mark-button',
  trophy: 'trophy',
  wrench: 'wrench',

  'man-dark': 'man-medium-dark',
  'man-light': 'man-light',
  'man-medium': 'man-beard-medium',
  'woman-dark': 'woman-medium-dark',
  'woman-light': 'woman-red-hair-light',
  'woman-medium': 'woman-medium',
  'woman-scarf': 'woman-with-headscarf-medium',
};

/**
 * The slides behind the welcome page: country, name and time of a tall scene. Every third name draws the same hall
 * whatever the country: take another one then. The page's own list is in `QuestionComponent`.
 */
const SLIDES: Record<string, [country: string, name: string, time: Time]> = {
  'slide-1': ['AU', 'harbour', 'noon'],
  'slide-3': ['GB', 'river', 'dawn'],
  'slide-4': ['US', 'bay', 'dusk'],
  'slide-5': ['CA', 'lake', 'noon'],
  'slide-6': ['IE', 'coast', 'mist'],
};

/** Articles and events without a picture of their own: a large and a small object, as the icon package calls them. */
const STILLS: Record<string, [objects: string, time: Time]> = {
  applying: ['memo+envelope', 'dawn'],
  health: ['stethoscope+red-heart', 'mist'],
  housing: ['house-with-garden+key', 'noon'],
  money: ['money-bag+coin', 'dusk'],
  scholarships: ['trophy+graduation-cap', 'noon'],
  tests: ['books+pencil', 'mist'],
  travel: ['globe-showing-europe-africa+airplane', 'dusk'],
  visas: ['identification-card+luggage', 'dawn'],

  'subject-arts': ['artist-palette+paintbrush', 'dawn'],
  'subject-business': ['briefcase+chart-increasing', 'noon'],
  'subject-computing': ['laptop+robot', 'dusk'],
  'subject-education': ['graduation-cap+open-book', 'noon'],
  'subject-engineering': ['building-construction+gear', 'dawn'],
  'subject-law': ['balance-scale+scroll', 'dusk'],
  'subject-people': ['brain+speech-balloon', 'mist'],
  'subject-science': ['microscope+test-tube', 'noon'],

  'event-fair': ['admission-tickets+school', 'noon'],
  'event-online': ['laptop+hot-beverage', 'dusk'],
  'event-open-day': ['calendar+party-popper', 'mist'],
  'event-talk': ['woman-student-medium+studio-microphone', 'dawn'],
};

function drawingOf(name: string): string {
  const icon = icons.icons[name];
  if (!icon) throw new Error(`The icon package has no "${name}".`);
  return icon.body;
}

function write(file: string, svg: string): void {
  const path = `${ASSETS}${file}.svg`;
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, `${svg}\n`);
}

for (const [file, name] of Object.entries(OBJECTS))
  write(
    `art/${file}`,
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">${drawingOf(name)}</svg>`,
  );
for (const [file, [country, name, time]] of Object.entries(SLIDES))
  write(`images/${file}`, scene(country, name, { height: 470, time }));
for (const [file, [objects, time]] of Object.entries(STILLS))
  write(`scenes/${file}`, still(objects, time, drawingOf));
