/** Ignores further taps while the first is being dealt with: the waiting overlay needs a moment to come up. */
export function oneAtATime<Given extends unknown[]>(
  task: (...given: Given) => Promise<void>,
): (...given: Given) => Promise<void> {
  let underWay: Promise<void> | null = null;
  return (...given) => (underWay ??= task(...given).finally(() => (underWay = null)));
}
