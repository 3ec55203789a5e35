import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { relative, sep } from 'node:path';
import { isStarted } from './root.mjs';

const MANIFEST = 'live-update.json';
const WRAPPED = 'live-update-payload.json';
const PAGE = 'index.html';
const MARK = /<meta name="build" content="[^"]*" \/>/;
const ALGORITHMS = ['sha256', 'sha384', 'sha512'];

const digest = (algorithm, content) => createHash(algorithm).update(content).digest('base64');

function entryOf(folder, path) {
  const content = readFileSync(path);
  const integrity = ALGORITHMS.map((name) => `${name}-${digest(name, content)}`).join(' ');
  return { href: relative(folder, path).split(sep).join('/'), size: content.length, integrity };
}

/**
 * Lists a build's files with their digests, from which an app on an older build finds what has changed. The page is
 * marked with the digest of the list of all other files, so that an app knows which list is its own.
 */
export function writeManifests(folder) {
  const files = readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((file) => file.isFile() && ![MANIFEST, WRAPPED, PAGE].includes(file.name))
    .map(({ parentPath, name }) => entryOf(folder, `${parentPath}${sep}${name}`))
    .sort((a, b) => (a.href < b.href ? -1 : 1));

  const mark = `<meta name="build" content="${digest('sha256', JSON.stringify(files))}" />`;
  const page = readFileSync(`${folder}/${PAGE}`, 'utf8').replace(MARK, '');
  writeFileSync(`${folder}/${PAGE}`, page.replace('</head>', `${mark}</head>`));

  const text = JSON.stringify([...files, entryOf(folder, `${folder}/${PAGE}`)]);
  writeFileSync(`${folder}/${MANIFEST}`, text);
  writeFileSync(`${folder}/${WRAPPED}`, JSON.stringify({ payload: Buffer.from(text).toString('base64') }));
}

if (isStarted(import.meta.url)) writeManifests(process.argv[2]);
