import type { CDPSession, Page } from '@playwright/test';

/** Slows the page's CPU down, as on a phone that is `rate` times slower than this machine. */
export async function slowPhone(page: Page, rate = 4): Promise<CDPSession> {
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate });
  return phone;
}
