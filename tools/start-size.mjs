import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';

/** An empty app of this kind has 129 kB; a phone on a slow network feels every further kB. */
const START_BUDGET_BYTES = 170_000;
/** With the scripts of the larger first page. */
const FIRST_PAGE_BUDGET_BYTES = 270_000;

/**
 * What a phone has to fetch before the app starts, compressed: the scripts and style sheets that the page loads. Then
 * the same with the scripts of each first page, which the page lists by name.
 */
export function checkStartSize(folder) {
  const page = readFileSync(`${folder}/index.html`, 'utf8');
  const sizeOf = (file) => gzipSync(readFileSync(`${folder}/${file}`)).length;
  const sum = (files) => files.reduce((total, file) => total + sizeOf(file), 0);

  const start = sum(Array.from(page.matchAll(/(?:src|href)="([^"]+\.(?:js|css))"/g), ([, file]) => file));
  const pages = Array.from(page.matchAll(/\w+: (\["[^\]]+\])/g), ([, files]) => sum(JSON.parse(files)));
  const whole = start + Math.max(...pages);
  const kB = (bytes) => Math.round(bytes / 1000);
  console.log(`Start: ${kB(start)} kB compressed, ${kB(START_BUDGET_BYTES)} kB allowed`);
  console.log(`With the first page: ${kB(whole)} kB, ${kB(FIRST_PAGE_BUDGET_BYTES)} kB allowed`);
  return pages.length > 0 && start <= START_BUDGET_BYTES && whole <= FIRST_PAGE_BUDGET_BYTES;
}
