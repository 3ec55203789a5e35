/** Settles when the phone has nothing to do, after a second at the latest. Not every web view tells: there, after a moment. */
export const idle = (): Promise<void> =>
  new Promise((resolve) =>
    'requestIdleCallback' in window
      ? requestIdleCallback(() => resolve(), { timeout: 1000 })
      : setTimeout(resolve, 100),
  );
