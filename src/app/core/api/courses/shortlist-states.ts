import { Injectable, signal } from '@angular/core';
import { defer, type Observable, tap } from 'rxjs';

interface State {
  isOn: boolean;
  /** When it held: the start of a load, which may answer late, or the end of a saved change. */
  moment: number;
}

/** Which courses are shortlisted. The newest source counts: a change saved here, or a response that lists the course. */
@Injectable({ providedIn: 'root' })
export class ShortlistStates {
  private readonly states = signal<ReadonlyMap<string, State>>(new Map());
  /** Counts up, because two events can share a time. */
  private lastMoment = 0;

  /** Reactive. Undefined for a course that no response has listed yet. */
  get(courseId: string): boolean | undefined {
    return this.states().get(courseId)?.isOn;
  }

  noteSaved(courseId: string, isOn: boolean): void {
    this.note([[courseId, isOn]], ++this.lastMoment);
  }

  /** Takes the states from the response. `pageCourseId` is the course of records that name none. */
  readFrom<Answer>(request: Observable<Answer>, pageCourseId = ''): Observable<Answer> {
    return defer(() => {
      const start = ++this.lastMoment;
      return request.pipe(tap((answer) => this.note([...statesIn(answer, pageCourseId)], start)));
    });
  }

  private note(found: [string, boolean][], moment: number): void {
    const newer = found.filter(([id]) => (this.states().get(id)?.moment ?? 0) < moment);
    if (newer.length)
      this.states.update(
        (states) => new Map([...states, ...newer.map(([id, isOn]) => [id, { isOn, moment }] as const)]),
      );
  }
}

function* statesIn(value: unknown, pageCourseId: string): Generator<[string, boolean]> {
  if (typeof value !== 'object' || value === null) return;
  const { uvoCourseId = pageCourseId, isShortList } = value as Record<string, unknown>;
  if (typeof isShortList === 'boolean' && typeof uvoCourseId === 'string' && uvoCourseId)
    yield [uvoCourseId, isShortList];
  for (const inner of Object.values(value)) yield* statesIn(inner, pageCourseId);
}
