/*
 * Prepares the local build and a Chromium, then runs the screenshot script with both.
 */
import { buildIfStale } from './build.mjs';
import { findChromium } from './chromium.mjs';
import { run } from './node-modules.mjs';

const chromium = await findChromium();
if (!chromium) process.exit(1);
await buildIfStale('local');
run('npx', ['tsx', 'tools/take-screenshots.ts'], { CHROME_BIN: chromium });
