import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { MessageView } from '@app/ui/message-view';
import { filter, merge, Subject } from 'rxjs';
import { TranslatePipe } from '../../base/labels/translate.pipe';
import { pageReturns } from '../../base/page-visits/page-of-element';

/** The page on which the student has tapped "Try again". */
const retriedPage$ = new Subject<Element | null>();

/**
 * Takes the place of content after a failed request, which must not read as "nothing found". It repeats the request by
 * itself when the student returns to its page, also when the offline page over it closes.
 */
@Component({
  selector: 'app-load-failed',
  imports: [MessageView, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'alert' },
  template: `
    @if (brief()) {
      <p class="uvo-card">
        This didn’t load
        <button type="button" class="uvo-link" (click)="tap()">Try again</button>
      </p>
    } @else {
      <uvo-message-view art="plug" title="This didn’t load" action="Try again" (acted)="tap()">
        {{ 'commonPage.wentWrong' | translate }}
      </uvo-message-view>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    p {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      column-gap: var(--uvo-space-4);
      /* A list that has margins of its own sets it to 0. */
      margin: var(--uvo-failure-margin, var(--uvo-space-4) var(--uvo-gutter));
      padding: var(--uvo-space-1) var(--uvo-space-4);
    }
    /* In a card, the line needs none of its own. */
    :host-context(.uvo-card) p {
      margin: 0;
      padding: 0;
      background: none;
      box-shadow: none;
    }
    button {
      min-height: 44px;
    }
  `,
})
export class LoadFailedComponent {
  /** One line, for a page that keeps its placeholders or other content. */
  readonly brief = input(false, { transform: booleanAttribute });
  /** For a request that creates or sends something: only a tap repeats it. */
  readonly byTapOnly = input(false, { transform: booleanAttribute });
  readonly retried = output<void>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const taps$ = retriedPage$.pipe(filter((page) => page === this.page));
    // Once for each return, so a request that keeps failing is not repeated for ever.
    merge(pageReturns(this.host, inject(Router)), taps$)
      .pipe(
        filter(() => !this.byTapOnly()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.retried.emit());
  }

  /** One tap is enough for all that has failed on the page. */
  protected tap(): void {
    if (this.byTapOnly()) this.retried.emit();
    else retriedPage$.next(this.page);
  }

  private get page(): Element | null {
    return this.host.closest('.ion-page');
  }
}
