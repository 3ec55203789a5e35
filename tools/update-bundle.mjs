import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join, relative, sep } from 'node:path';
import { zipSync } from 'fflate';
import { isStarted } from './root.mjs';

/** A fixed time makes the same build give the same zip, and so the same bundle id. */
const FILE_TIME = new Date(2020, 0, 1);

/**
 * Writes what the update host serves to phones: `<version>/bundle.json` and the zipped build that it names.
 * `src/app/platform/published-bundle.ts` reads them.
 */
export function writeUpdateBundle(buildFolder, outputFolder) {
  const files = readdirSync(buildFolder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map(({ parentPath, name }) => join(parentPath, name))
    .sort()
    .map((path) => [relative(buildFolder, path).split(sep).join('/'), readFileSync(path)]);
  const zip = zipSync(Object.fromEntries(files), { mtime: FILE_TIME });
  const checksum = createHash('sha256').update(zip).digest('hex');
  const [, build] = readFileSync(`${buildFolder}/index.html`, 'utf8').match(/name="build" content="([^"]+)"/);

  const { version } = JSON.parse(readFileSync('package.json', 'utf8'));
  const folder = `${outputFolder}/${version}`;
  rmSync(outputFolder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  writeFileSync(`${folder}/${checksum}.zip`, zip);
  writeFileSync(`${folder}/bundle.json`, JSON.stringify({ build, checksum }));
}

if (isStarted(import.meta.url)) writeUpdateBundle(process.argv[2], process.argv[3]);
