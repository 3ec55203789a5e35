import { DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { LatestResult } from '@app/core/base/async/latest-result';
import { answerOf } from '@app/core/base/http/answer-of';
import { isOnPageInView, whenOnPageInView } from '@app/core/base/page-visits/page-of-element';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { firstInSight, VisibilityService } from '@app/core/base/visibility/visibility.service';
import type { MicroComponentRequest, MicroComponentResponse } from '@wire/component-data';
import { injectPageRoute } from './page-route';

/** What every widget of a detail page needs. Create it in an injection context. */
export class WidgetContext {
  readonly route = injectPageRoute();
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly destroyRef = inject(DestroyRef);
  private readonly microService = inject(MicroService);
  private readonly router = inject(Router);
  private readonly visibility = inject(VisibilityService);

  /** Also false once the page has replaced this widget with a new one. */
  get isOnPageInView(): boolean {
    return isOnPageInView(this.element);
  }

  /** For what a tap has started: it goes on when the page refreshes its widgets, but not when the student leaves. */
  watchPage(): () => Promise<boolean> {
    return watchPage(this.router);
  }

  /** The request is cancelled when the widget is destroyed. */
  ask(request: MicroComponentRequest): Promise<MicroComponentResponse | null> {
    return answerOf(
      this.microService.getMicroComponentData(request).pipe(takeUntilDestroyed(this.destroyRef)),
    );
  }

  /**
   * For what only the page in view may store or report. Under a status page it waits for the return. After a visit to
   * another page it never resolves: the page has replaced this widget by then.
   */
  inView(): Promise<void> {
    return new Promise((resolve) =>
      whenOnPageInView(this.element)
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => resolve()),
    );
  }

  /** The widget needs a placeholder for this: an empty one has no box and never comes into view. */
  firstInSight(): Promise<void> {
    return firstInSight(this.element, this.visibility, this.destroyRef);
  }

  loadOnSight<Value>(what: string, load: () => Promise<Value>): LatestResult<Value> {
    const result = new LatestResult(what, load);
    void this.firstInSight().then(() => result.load());
    return result;
  }
}
