import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from './fixture';
import { preloadPages } from './page-walk';

const BUILD = new URL('../dist/local/', import.meta.url);

/** A string that only the library's own code contains. */
const HEAVY_LIBRARIES = {
  PDF: 'jsPDF',
  'PDF reader': 'InvalidPDFException',
  cropper: 'ngx-ic-',
  'date picker': 'calendar-month-year',
};
/** Of a page that is three levels down in the route table, beside the one with the cropper. */
const DEEP_PAGE = 'app-passport-form';

function scriptsWith(marker: string): string[] {
  const scripts = readdirSync(BUILD).filter(
    (file) => file.endsWith('.js') && readFileSync(new URL(file, BUILD), 'utf8').includes(marker),
  );
  expect(scripts, `scripts with "${marker}"`).not.toEqual([]);
  return scripts;
}

test('preloads the other pages, but none of the heavy libraries', async ({ page, signIn }) => {
  const fetched: string[] = [];
  page.on('request', (request) => fetched.push(new URL(request.url()).pathname.slice(1)));
  const fetchedOf = (scripts: string[]) => scripts.filter((file) => fetched.includes(file));

  await signIn();
  const deepPage = scriptsWith(DEEP_PAGE);
  await expect.poll(() => fetchedOf(deepPage), { timeout: 60_000 }).not.toEqual([]);
  // The router doesn't tell when it is done; this round queues up behind its own.
  await preloadPages(page);

  for (const [library, marker] of Object.entries(HEAVY_LIBRARIES))
    expect.soft(fetchedOf(scriptsWith(marker)), `the ${library}`).toEqual([]);
});
