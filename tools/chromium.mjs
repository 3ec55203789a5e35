import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

// The headless shell comes first: it is the fastest.
const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];
const quietly = (command, args) => spawnSync(command, args, { stdio: 'ignore' }).status === 0;

function onPath() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders
    .flatMap((folder) => NAMES.map((name) => join(folder, name)))
    .find((file) => {
      try {
        accessSync(file, constants.X_OK);
        return true;
      } catch {
        return false;
      }
    });
}

/** Playwright's own download, where the machine reaches it. */
async function fromPlaywright() {
  const { chromium } = await import('playwright');
  if (!existsSync(chromium.executablePath())) quietly('npx', ['playwright', 'install', 'chromium']);
  return existsSync(chromium.executablePath()) ? chromium.executablePath() : undefined;
}

/** The system's packages, as root on Debian and its kin. */
function fromSystem() {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return undefined;
  quietly('apt-get', ['update']);
  quietly('apt-get', ['install', '--yes', '--no-install-recommends', 'chromium', 'chromium-headless-shell']);
  return onPath();
}

/** The browser for the tests: from the setting CHROME_BIN, the PATH, or installed now. */
export async function findChromium() {
  const found = process.env.CHROME_BIN || onPath() || fromSystem() || (await fromPlaywright());
  if (found) return found;
  console.error(
    'The browser tests need Chromium: install it, or set CHROME_BIN to the path of a Chrome or Chromium.',
  );
  return undefined;
}
