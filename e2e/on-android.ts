import type { Page } from '@playwright/test';

/** The page runs on an Android phone. To be called before the page opens. */
export const onAndroid = (page: Page) =>
  page.addInitScript(() =>
    Object.assign(window, { device: { facts: { platform: 'android', id: 'phone-1' } } }),
  );
