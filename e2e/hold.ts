import type { Page, Request } from '@playwright/test';

/** Holds back the matching requests until `release`, which resolves once they have been answered. */
export async function hold(page: Page, url: RegExp, inBody = '') {
  const matches = (request: Request) =>
    url.test(request.url()) && (request.postData() ?? '').includes(inBody);
  let open = (): void => undefined;
  const opened = new Promise<void>((resolve) => (open = resolve));
  await page.route(url, async (route) => {
    if (matches(route.request())) await opened;
    await route.continue();
  });
  const sent = page.waitForRequest(matches);
  const release = async () => {
    open();
    await (await (await sent).response())?.finished();
    // Gives the app a frame to act on the response.
    await page.evaluate(() => new Promise(requestAnimationFrame));
  };
  return { sent, release };
}
