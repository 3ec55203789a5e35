import { buildIfStale } from './build.mjs';
import { findChromium } from './chromium.mjs';
import { run } from './node-modules.mjs';

// `npm run e2e` and `npm run bench`. The first argument is the folder; the others go to Playwright.
process.chdir(new URL('..', import.meta.url).pathname);
const [folder, ...args] = process.argv.slice(2);

const chromium = await findChromium();
if (!chromium) process.exit(1);
await buildIfStale('local');
run('npx', ['playwright', 'test', '--config', `${folder}/playwright.config.ts`, ...args], {
  CHROME_BIN: chromium,
});
