import { findChromium } from './chromium.mjs';
import { run } from './node-modules.mjs';

// `npm run unit:browser`. The arguments go to `ng test`.
const chromium = await findChromium();
if (!chromium) process.exit(1);
run('npx', ['ng', 'test', 'app', '--configuration', 'browser', ...process.argv.slice(2)], {
  CHROME_BIN: chromium,
});
