import { DestroyRef, inject } from '@angular/core';

/** One pending timeout, which ends with its component or service. Create it in an injection context. */
export class Timer {
  private readonly owner = inject(DestroyRef);
  private pending?: ReturnType<typeof setTimeout>;

  constructor() {
    this.owner.onDestroy(() => this.cancel());
  }

  /** Replaces an action that is still waiting, so repeated calls debounce. */
  start(action: () => void, delayMs: number): void {
    this.cancel();
    if (!this.owner.destroyed) this.pending = setTimeout(action, delayMs);
  }

  cancel(): void {
    clearTimeout(this.pending);
  }
}
