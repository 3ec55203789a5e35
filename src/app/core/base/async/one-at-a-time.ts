/** The double-tap guard: calls made while the task is still running share that run instead of starting another. */
export function oneAtATime<Args extends unknown[]>(
  task: (...args: Args) => Promise<unknown>,
): (...args: Args) => Promise<void> {
  let running: Promise<unknown> | null = null;
  return async (...args) => {
    await (running ??= task(...args).finally(() => (running = null)));
  };
}
