/**
 * Resolves when the phone is idle, after a second at the latest. Web views without `requestIdleCallback` use a short
 * delay.
 */
export const idle = (): Promise<void> =>
  new Promise((resolve) =>
    'requestIdleCallback' in window
      ? requestIdleCallback(() => resolve(), { timeout: 1000 })
      : setTimeout(resolve, 100),
  );
