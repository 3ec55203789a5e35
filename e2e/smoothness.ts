import type { CDPSession, Page } from '@playwright/test';

interface Shift {
  value: number;
  /** What moved. */
  moved: string[];
}

/** Notes every layout shift of the pages that are opened from now on. */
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

/** All that has moved so far, and how much that is together. */
export async function shiftsOf(page: Page): Promise<{ total: number; what: string }> {
  const shifts = await page.evaluate(() => (window as unknown as { shifts: Shift[] }).shifts);
  return { total: shifts.reduce((sum, { value }) => sum + value, 0), what: JSON.stringify(shifts) };
}

/** As on a phone that is four times slower than this machine. */
export async function slowPhone(page: Page): Promise<CDPSession> {
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return phone;
}

interface TraceEvent {
  name: string;
  ph: string;
  pid: number;
  tid: number;
  /** Microseconds: the start, and the processor time of the thread. */
  ts: number;
  tdur?: number;
}

/**
 * Milliseconds that the page's main thread works for each frame while something happens. It is the thread's own
 * processor time, so that other programs on a busy machine don't count.
 */
export async function framesDuring(page: Page, action: () => Promise<unknown>): Promise<number[]> {
  // Without work of its own a page draws no frames.
  await page.evaluate(() => {
    const next = () => requestAnimationFrame(next);
    next();
  });
  const browser = page.context().browser();
  await browser?.startTracing(page, { categories: ['toplevel', 'devtools.timeline'] });
  await action();
  const trace = (await browser?.stopTracing())?.toString() ?? '{}';
  const { traceEvents } = JSON.parse(trace) as { traceEvents: TraceEvent[] };

  const starts = traceEvents.filter(({ name }) => name === 'FireAnimationFrame');
  const work = traceEvents.filter(
    ({ name, pid, tid }) => name.endsWith('RunTask') && pid === starts[0]?.pid && tid === starts[0].tid,
  );
  return starts.slice(1).map(({ ts: end }, index) => {
    const start = starts[index]?.ts ?? end;
    const tasks = work.filter(({ ts }) => ts >= start && ts < end);
    return tasks.reduce((sum, { tdur = 0 }) => sum + tdur, 0) / 1000;
  });
}
