import type { Page } from '@playwright/test';

/** Simulates an Android phone. Call it before opening the page. */
export const onAndroid = (page: Page) =>
  page.addInitScript(() =>
    Object.assign(window, { device: { facts: { platform: 'android', id: 'phone-1' } } }),
  );

/** Presses Android's Back button. */
export const pressBack = (page: Page) => page.evaluate('window.device.pressBack()');

/** The paths of the files that the app has written. */
export const filesOnPhone = (page: Page) => page.evaluate<string[]>('Object.keys(window.device.files)');

/** How often the app has asked the phone to close it. */
export const exits = (page: Page) =>
  page.evaluate<number>("window.device.calls.filter(([, operation]) => operation === 'exit').length");
