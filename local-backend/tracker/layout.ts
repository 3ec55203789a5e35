/*
 * Names the six stage modules and builds the page layout from them. The key order of STAGES also
 * drives the tracker page, which compares positions in it to choose the landing stage and to lock
 * later ones.
 */
import { page } from '../start/layout-entry';

/** In the order of the journey. */
export const STAGES = {
  find: 'app-module-find-the-right-course',
  prepare: 'app-module-prepare-your-application',
  track: 'app-module-track-your-application',
  decision: 'app-module-your-decision',
  beforeStart: 'app-module-before-you-start',
  studying: 'app-module-while-you-are-studying',
} as const;

const prompt: [string, string] = ['prompt-component', 'Prompt'];
const guidance: [string, string] = ['content-item', 'Guidance'];

/**
 * Each row is a module followed by its components. The names must match those registered in
 * trackerComponents for the same stage, or the content finds no place.
 */
export const trackerLayout = page(
  'progress-tracker',
  ['app-module-header', ['title', 'Header']],
  [STAGES.find, prompt, ['shortlist-component', 'Liked courses']],
  [STAGES.prepare, prompt, ['application-preparation-component', 'In preparation'], guidance],
  [STAGES.track, prompt, ['applications-component', 'Your applications']],
  [STAGES.decision, prompt, ['your-decision-component', 'Your decisions']],
  [STAGES.beforeStart, prompt, ['your-destination-component', 'Your destination']],
  [STAGES.studying, prompt, ['content-item-large', 'First steps'], guidance],
);
