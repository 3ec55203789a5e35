import { DestroyRef, inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { reportFailure } from '../diagnostics/report-failure';

/** What services have registered through `onSignOut`. `SessionEnd` runs it once the student's pages are destroyed. */
@Injectable({ providedIn: 'root' })
export class SignOutHooks {
  private readonly hooks = new Set<() => unknown>();

  add(hook: () => unknown): () => void {
    this.hooks.add(hook);
    return () => this.hooks.delete(hook);
  }

  /** A hook that fails stops neither the others nor the sign-out. */
  async run(): Promise<void> {
    const runOne = async (hook: () => unknown) => {
      try {
        await hook();
      } catch (error) {
        reportFailure('Resetting a service at sign-out', error);
      }
    };
    await Promise.all([...this.hooks].map(runOne));
  }
}

/** Services outlive a sign-out: one that holds anything of a student resets it here. Needs an injection context. */
export function onSignOut(reset: () => unknown): void {
  inject(DestroyRef).onDestroy(inject(SignOutHooks).add(reset));
}

/** At sign-out, puts every `BehaviorSubject` field of a service back to the value that it has now. For its constructor. */
export function resetSubjectsOnSignOut(service: object): void {
  const subjects = Object.values(service).filter((field) => field instanceof BehaviorSubject);
  // Copies, because some listeners change the object that they are given.
  const initial = structuredClone(subjects.map(({ value }): unknown => value));
  onSignOut(() => subjects.forEach((subject, index) => subject.next(structuredClone(initial[index]))));
}
