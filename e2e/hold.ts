import type { Page, Request, Route } from '@playwright/test';

/**
 * Holds back the matching requests until `release`, which resolves once they have been answered. With `times`, only the
 * first ones.
 */
export async function hold(page: Page, url: RegExp, inBody = '', times?: number) {
  const matches = (request: Request) =>
    url.test(request.url()) && (request.postData() ?? '').includes(inBody);
  let open = (): void => undefined;
  const opened = new Promise<void>((resolve) => (open = resolve));
  const answer = async (route: Route) => {
    if (matches(route.request())) await opened;
    await route.continue();
  };
  await page.route(url, answer, { times });
  const sent = page.waitForRequest(matches);
  const release = async () => {
    open();
    await (await (await sent).response())?.finished();
    // Gives the app a frame to act on the response.
    await page.evaluate(() => new Promise(requestAnimationFrame));
  };
  return { sent, release };
}
