import type { Page } from '@playwright/test';
import { areaOf } from './areas';
import { expect } from './fixture';

export interface PageRoute {
  path: string;
  loaders: string[];
  example?: string;
  /** Where the example leads instead, for a student who is signed in. */
  signedIn?: string;
  signedOut?: string;
}

/** The visible page, without those under it in the stack. */
export const IN_VIEW = '.ion-page:not(.ion-page-hidden, .ion-page-invisible)';

/** Call it before the first visit. Otherwise each one waits until the scripts of all other pages are fetched. */
export async function skipPreloading(page: Page): Promise<void> {
  await page.addInitScript(() => Object.assign(window, { device: { preloadsPages: false } }));
}

/** Preloads the other pages now, and resolves when all are there. */
export const preloadPages = (page: Page): Promise<void> =>
  page.evaluate(() => (window as unknown as { device: { preload(): Promise<void> } }).device.preload());

/** The app's own list of its pages, or of those of one area. */
export async function pageRoutes(page: Page, area?: string): Promise<PageRoute[]> {
  await page.goto('/');
  await expect(page.locator('#opening')).toHaveCount(0);
  const all = await page.evaluate(() =>
    (window as unknown as { device: { pageRoutes(): Promise<PageRoute[]> } }).device.pageRoutes(),
  );
  return area ? all.filter(({ loaders }) => areaOf(loaders) === area) : all;
}

/** Opens a URL like a deep link and waits until a page shows and its requests have ended. */
export async function openSettled(page: Page, url: string, leadsTo?: string): Promise<void> {
  await page.goto(url);
  if (leadsTo) await expect.poll(() => decodeURI(new URL(page.url()).pathname)).toBe(leadsTo);
  await expect(page.locator('#opening')).toHaveCount(0);
  await expect(page.locator(IN_VIEW).last()).toBeVisible();
  await page.waitForLoadState('networkidle');
}
