import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';

/** An empty app of this kind has 129 kB; a phone on a slow network feels every further one. */
const LIMIT = 200_000;

/** What a phone has to fetch before the app starts: the scripts and style sheets that the page names, compressed. */
export function checkStartSize(folder) {
  const page = readFileSync(`${folder}/index.html`, 'utf8');
  const files = new Set(Array.from(page.matchAll(/(?:src|href)="([^"]+\.(?:js|css))"/g), ([, file]) => file));
  const size = [...files].reduce((sum, file) => sum + gzipSync(readFileSync(`${folder}/${file}`)).length, 0);
  console.log(`Start: ${Math.round(size / 1000)} kB compressed, ${LIMIT / 1000} kB allowed`);
  return files.size > 0 && size <= LIMIT;
}
