import type { Page } from '@playwright/test';

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** The start, in microseconds. */
  ts: number;
  /** The thread's own CPU time in microseconds, so that other programs on a busy machine don't count. */
  tdur?: number;
  args?: { data?: { message?: string } };
}

const FRAME_MARK = 'bench frame';

/** The tasks of the page's main thread during `action`, and when each frame began. */
async function trace(page: Page, action: () => Promise<unknown>) {
  const browser = page.context().browser();
  if (!browser) throw new Error('Tracing needs a browser.');
  await browser.startTracing(page, { categories: ['toplevel', 'devtools.timeline'] });
  // A page with nothing to do draws no frames.
  const loop = await page.evaluateHandle((mark) => {
    const loop = { id: 0 };
    const next = () => {
      console.timeStamp(mark);
      loop.id = requestAnimationFrame(next);
    };
    next();
    return loop;
  }, FRAME_MARK);
  await action();
  // What the action has left to draw belongs to it.
  await loop.evaluate(async (loop) => {
    for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
    cancelAnimationFrame(loop.id);
  });
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as {
    traceEvents: TraceEvent[];
  };

  const marks = traceEvents.filter(({ args }) => args?.data?.message === FRAME_MARK);
  const tasks = traceEvents.filter(
    ({ name, pid, tid }) => name.endsWith('RunTask') && pid === marks[0]?.pid && tid === marks[0].tid,
  );
  if (marks.length < 2 || !tasks.length) throw new Error('The trace holds no frames.');
  return { frameStarts: marks.map(({ ts }) => ts).sort((a, b) => a - b), tasks: outermost(tasks) };
}

/** Both trace categories report each task, one inside the other. */
function outermost(tasks: (TraceEvent & { dur?: number })[]): TraceEvent[] {
  let end = 0;
  return tasks
    .toSorted((a, b) => a.ts - b.ts || (b.dur ?? 0) - (a.dur ?? 0))
    .filter(({ ts, dur = 0 }) => {
      if (ts < end) return false;
      end = ts + dur;
      return true;
    });
}

const cpuMs = ({ tdur = 0 }: TraceEvent): number => tdur / 1000;

/** Milliseconds of the longest task on the main thread during `action`, which must not reload the page. */
export async function longestTask(page: Page, action: () => Promise<unknown>): Promise<number> {
  const { tasks } = await trace(page, action);
  return tasks.reduce((longest, task) => Math.max(longest, cpuMs(task)), 0);
}

/** Milliseconds that the main thread works for the most expensive frame during `action`, which must not reload the page. */
export async function longestFrame(page: Page, action: () => Promise<unknown>): Promise<number> {
  const { frameStarts, tasks } = await trace(page, action);
  const frames = frameStarts.map((start, index) =>
    tasks
      .filter(({ ts }) => ts >= start && ts < (frameStarts[index + 1] ?? Infinity))
      .reduce((sum, task) => sum + cpuMs(task), 0),
  );
  return Math.max(...frames);
}
