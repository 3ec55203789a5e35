import type { Page } from '@playwright/test';

/** Simulates an Android phone. Call it before opening the page. */
export const onAndroid = (page: Page) =>
  page.addInitScript(() =>
    Object.assign(window, { device: { facts: { platform: 'android', id: 'phone-1' } } }),
  );
