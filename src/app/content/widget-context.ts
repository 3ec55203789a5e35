import { DestroyRef, ElementRef, inject, type Signal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { watchPage } from '@app/core/base/routing/watch-page';
import {
  firstInSight,
  isOnPageInView,
  VisibilityService,
} from '@app/core/base/visibility/visibility.service';
import type { MicroComponentRequest, MicroComponentResponse } from '@wire/component-data';
import { injectPageRoute } from './page-route';
import { PageSlots } from './pages/page-slots';

interface Loaded<Value> {
  /** Undefined until it has arrived. */
  value: Signal<Value | undefined>;
  failed: Signal<boolean>;
}

/** What every widget of a detail page needs. Create it in an injection context. */
export class WidgetContext {
  readonly route = injectPageRoute();
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly destroyRef = inject(DestroyRef);
  private readonly microService = inject(MicroService);
  private readonly router = inject(Router);
  private readonly visibility = inject(VisibilityService);
  private readonly slots = inject(PageSlots, { optional: true });

  /** Also false once the page has replaced this widget with a new one. */
  get isOnPageInView(): boolean {
    return isOnPageInView(this.element);
  }

  /** For what a tap has started: it goes on when the page refreshes its widgets, but not when the student leaves. */
  watchPage(): () => Promise<boolean> {
    return watchPage(this.router);
  }

  /** The request is cancelled when the widget is destroyed. */
  async ask(request: MicroComponentRequest): Promise<MicroComponentResponse | null> {
    try {
      return await answerOf(
        this.microService.getMicroComponentData(request).pipe(takeUntilDestroyed(this.destroyRef)),
      );
    } catch (error) {
      if (this.slots && !this.destroyRef.destroyed) this.slots.hasGaps = true;
      throw error;
    }
  }

  /** The widget needs a placeholder for this: an empty one has no box and never comes into view. */
  firstInSight(): Promise<void> {
    return firstInSight(this.element, this.visibility, this.destroyRef);
  }

  loadOnSight<Value>(what: string, load: () => Promise<Value>): Loaded<Value> {
    const value = signal<Value | undefined>(undefined);
    const failed = signal(false);
    this.firstInSight()
      .then(async () => value.set(await load()))
      .catch((error: unknown) => {
        reportFailure(`Loading ${what}`, error);
        failed.set(true);
      });
    return { value, failed };
  }
}
