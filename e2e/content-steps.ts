/*
 * Holds what specs about course content share: the address of one known course, finders for its
 * heading and footer buttons, a scroll that waits for a widget's content, and two readers of the
 * requests that reached the backend. A spec opens the address, scrolls to a widget, and then asks
 * what was sent.
 */
import type { Locator, Page } from '@playwright/test';
import type { ClickStreamEnvelope, ClickStreamMessage } from '../src/wire/click-stream';
import type { MicroComponentRequest } from '../src/wire/component-data';
import { type Backend, expect } from './fixture';
import { button } from './steps';

export const COURSE_TITLE = 'MSc Data Science and Artificial Intelligence';
/**
 * URLSearchParams writes a space as "+", so "MSc Data" would give "MSc+Data"; with %20 the
 * constant can also serve as the expected address.
 */
export const COURSE_URL = `/home/course/C1001/O1001?${new URLSearchParams({
  courseName: COURSE_TITLE,
  institutionName: 'Northmere University',
  institutionId: 'I101',
  listId: 'L1',
  listTypeId: '1',
})
  .toString()
  .replaceAll('+', '%20')}`;

export const heading = (page: Page): Locator => page.getByRole('heading', { level: 1 });
export const footerButton = (page: Page, name: string): Locator => button(page.locator('ion-footer'), name);

/** Widgets ask for their content when they come into view, and those above them may still grow. */
export async function scrollTo(page: Page, widget: string, content: Locator): Promise<void> {
  // Scroll and check are retried together, because a widget may be pushed out of view again after
  // the first scroll.
  await expect(async () => {
    await page
      .locator(`${widget}:visible`)
      .evaluate((element) => element.scrollIntoView({ block: 'center' }));
    await expect(content).toBeVisible({ timeout: 1000 });
  }).toPass();
}

export async function widgetRequests(backend: Backend, module: string): Promise<MicroComponentRequest[]> {
  const requests = await backend.requests('get-component-data');
  return requests
    .map(({ body }) => body as MicroComponentRequest)
    .filter(({ module_name, page_name }) => page_name !== 'home' && module_name.includes(module));
}

/**
 * Gives an empty list until such an event has come, so callers poll it.
 */
export async function clickStream(backend: Backend, eventType: string): Promise<ClickStreamMessage[]> {
  const requests = await backend.requests('user/click-stream-event');
  return requests
    .map(({ body }) => (body as ClickStreamEnvelope).event.Record.Data.eventMessage.uvoorlixmobileapp_json)
    .filter((message) => message.eventType === eventType);
}
