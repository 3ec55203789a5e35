import type { Page } from '@playwright/test';
import { expect, test } from '../e2e/fixture';

export { slowPhone } from '../e2e/slow-phone';
export { longestFrame, longestTask } from './main-thread';
export { expect, test };

/** Prints a figure beside its goal. One that is not below the goal fails the run, but not the figures after it. */
export function figure(name: string, value: number, goal: number, unit = 'ms'): void {
  const isMet = value < goal;
  const description = `${isMet ? '✓' : '✗'} ${name}: ${value.toFixed(value < 10 ? 2 : 0)} ${unit} (goal: below ${goal})`;
  test.info().annotations.push({ type: 'figure', description });
  expect.soft(isMet, description).toBe(true);
}

export const median = (values: number[]): number =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN;

/** The median of several measurements, so that one busy moment of the machine does not decide. */
export async function medianOf(runs: number, measure: () => Promise<number>): Promise<number> {
  const values: number[] = [];
  for (let run = 0; run < runs; run++) values.push(await measure());
  return median(values);
}

/** Scrolls what lies under the middle of the screen; a positive distance goes down the page. */
export async function scroll(page: Page, distancePx: number, pxPerSecond = 1200): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Input.synthesizeScrollGesture', {
    x: 200,
    y: 500,
    yDistance: -distancePx,
    speed: pxPerSecond,
    gestureSourceType: 'mouse',
  });
  await session.detach();
}

/**
 * Milliseconds from the last tap or key of `action` (from its start, if it has none) to the first frame that shows an
 * element matching the CSS `selector` and containing `text`. The page takes the time itself, so Playwright's own
 * waiting does not count. The action must not reload the page.
 */
export async function timeUntilVisible(
  page: Page,
  action: () => Promise<unknown>,
  selector: string,
  text = '',
): Promise<number> {
  const watch = await page.evaluateHandle(
    ({ selector, text }) => {
      const isShown = () =>
        [...document.querySelectorAll(selector)].some(
          (element) =>
            element.textContent?.includes(text) &&
            element.checkVisibility({ opacityProperty: true, visibilityProperty: true }),
        );
      if (isShown()) throw new Error(`"${selector}" is visible before the action.`);
      let start = performance.now();
      const done = new AbortController();
      for (const type of ['pointerup', 'keydown', 'input'])
        addEventListener(type, (event) => (start = event.timeStamp), { capture: true, signal: done.signal });
      const elapsed = new Promise<number>((resolve) => {
        const look = () => (isShown() ? resolve(performance.now() - start) : requestAnimationFrame(look));
        requestAnimationFrame(look);
      });
      // Some benchmarks count the page's listeners.
      return { elapsed: elapsed.finally(() => done.abort()) };
    },
    { selector, text },
  );
  await action();
  return watch.evaluate(({ elapsed }) => elapsed);
}
