import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { relative, sep } from 'node:path';

const MANIFEST = 'live-update.json';
const WRAPPED = 'live-update-payload.json';
const ALGORITHMS = ['sha256', 'sha384', 'sha512'];

function entryOf(folder, path) {
  const content = readFileSync(path);
  const integrity = ALGORITHMS.map((name) => `${name}-${createHash(name).update(content).digest('base64')}`);
  const href = relative(folder, path).split(sep).join('/');
  return { href, size: content.length, integrity: integrity.join(' ') };
}

/** Lists a build's files with their digests: by these lists an app that runs an older build finds what has changed. */
export function writeManifests(folder) {
  const files = readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((file) => file.isFile() && ![MANIFEST, WRAPPED].includes(file.name))
    .map(({ parentPath, name }) => entryOf(folder, `${parentPath}${sep}${name}`))
    .sort((a, b) => (a.href < b.href ? -1 : 1));
  const text = JSON.stringify(files);
  writeFileSync(`${folder}/${MANIFEST}`, text);
  writeFileSync(`${folder}/${WRAPPED}`, JSON.stringify({ payload: Buffer.from(text).toString('base64') }));
}

if (process.argv[1] === new URL(import.meta.url).pathname) writeManifests(process.argv[2]);
