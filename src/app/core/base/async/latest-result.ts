import { signal } from '@angular/core';
import { reportFailure } from '../diagnostics/report-failure';
import { NewestOnly } from './newest-only';

/** The result of the newest request for one thing. It stays while the next one loads, and when that fails. */
export class LatestResult<Value> {
  private readonly loads = new NewestOnly();
  private readonly state = { value: signal<Value | undefined>(undefined), failed: signal(false) };

  readonly value = this.state.value.asReadonly();
  readonly failed = this.state.failed.asReadonly();

  /** `name` is for the failure log. */
  constructor(
    private readonly name: string,
    private readonly fetch: () => Promise<Value>,
  ) {}

  /** Resolves with undefined when the request failed or a newer one has taken its place. */
  async load(): Promise<Value | undefined> {
    const isNewest = this.loads.start();
    this.state.failed.set(false);
    try {
      const value = await this.fetch();
      if (!isNewest()) return undefined;
      this.state.value.set(value);
      return value;
    } catch (error) {
      reportFailure(`Loading ${this.name}`, error);
      if (isNewest()) this.state.failed.set(true);
      return undefined;
    }
  }

  /** Forgets the value and drops a request that is still running. */
  clear(): void {
    this.loads.cancel();
    this.state.value.set(undefined);
    this.state.failed.set(false);
  }
}
