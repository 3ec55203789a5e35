import type { Page } from '@playwright/test';

interface Shift {
  value: number;
  /** What moved. */
  moved: string[];
}

/** Records every layout shift of the pages opened from now on. */
export async function noteShifts(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const shifts: Shift[] = [];
    Object.assign(window, { shifts });
    const opening = (node: Node | null) => (node instanceof Element ? node.outerHTML.slice(0, 80) : '');
    new PerformanceObserver((list) => {
      const entries = list.getEntries() as (PerformanceEntry &
        Shift & { sources: { node: Node | null }[] })[];
      for (const { value, sources } of entries)
        shifts.push({ value, moved: sources.map(({ node }) => opening(node)) });
    }).observe({ type: 'layout-shift', buffered: true });
  });
}

/** The shifts so far, and their total score. */
export async function shiftsOf(page: Page): Promise<{ total: number; what: string }> {
  const shifts = await page.evaluate(() => (window as unknown as { shifts: Shift[] }).shifts);
  return { total: shifts.reduce((sum, { value }) => sum + value, 0), what: JSON.stringify(shifts) };
}
