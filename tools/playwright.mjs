import { build, buildIfStale } from './build.mjs';
import { findChromium } from './chromium.mjs';
import { run } from './node-modules.mjs';
import { syncProjects } from './phone.mjs';

// `npm run e2e`, `npm run bridge` and `npm run bench`. The first argument is the folder; the others go to Playwright.
const [folder, ...args] = process.argv.slice(2);

const chromium = await findChromium();
if (!chromium) process.exit(1);
if (folder === 'e2e/phone') {
  await build('production');
  syncProjects({ installsPods: false });
} else await buildIfStale('local');
run('npx', ['playwright', 'test', '--config', `${folder}/playwright.config.ts`, ...args], {
  CHROME_BIN: chromium,
});
