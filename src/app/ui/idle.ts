const MAX_WAIT_MS = 1000;
const FALLBACK_DELAY_MS = 100;

/**
 * Resolves when the phone is idle, after a second at the latest. Web views without `requestIdleCallback` use a short
 * delay.
 */
export const idle = (): Promise<void> =>
  new Promise((resolve) =>
    'requestIdleCallback' in window
      ? requestIdleCallback(() => resolve(), { timeout: MAX_WAIT_MS })
      : setTimeout(resolve, FALLBACK_DELAY_MS),
  );
