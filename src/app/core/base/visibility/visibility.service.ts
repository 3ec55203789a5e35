import { type DestroyRef, ElementRef, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  combineLatest,
  distinctUntilChanged,
  filter,
  fromEvent,
  map,
  mergeAll,
  Observable,
  startWith,
  take,
} from 'rxjs';

/** Tells a widget whether the student can see it. */
@Injectable({ providedIn: 'root' })
export class VisibilityService {
  /** Whether the app is in the foreground, now and at each change. */
  readonly pageVisible$: Observable<boolean> = fromEvent(document, 'visibilitychange').pipe(
    startWith(null),
    map(() => !document.hidden),
  );

  elementInSight(element: Element | ElementRef<Element>): Observable<boolean> {
    const watched = element instanceof ElementRef ? element.nativeElement : element;
    const intersecting$ = new Observable<IntersectionObserverEntry[]>((listener) => {
      const observer = new IntersectionObserver((entries) => listener.next(entries));
      observer.observe(watched);
      return () => observer.disconnect();
    }).pipe(
      mergeAll(),
      map(({ isIntersecting }) => isIntersecting),
      distinctUntilChanged(),
    );
    return combineLatest([this.pageVisible$, intersecting$]).pipe(
      map(([page, part]) => page && part),
      distinctUntilChanged(),
    );
  }
}

/** Resolves when the element first becomes visible; never if its widget is destroyed before. */
export function firstInSight(
  element: Element | ElementRef<Element>,
  visibility: VisibilityService,
  widget: DestroyRef,
): Promise<void> {
  return new Promise((resolve) => {
    visibility
      .elementInSight(element)
      .pipe(filter(Boolean), take(1), takeUntilDestroyed(widget))
      .subscribe(() => resolve());
  });
}
