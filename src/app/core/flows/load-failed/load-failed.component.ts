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
import { delay, filter } from 'rxjs';
import { TranslatePipe } from '../../base/labels/translate.pipe';
import { pageEnters } from '../../base/visibility/visibility.service';

/** Most pages load again when they are entered, which takes this component away. */
const PAGE_RELOAD_MS = 50;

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
        <button type="button" class="uvo-link" (click)="retried.emit()">Try again</button>
      </p>
    } @else {
      <uvo-message-view art="plug" title="This didn’t load" action="Try again" (acted)="retried.emit()">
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
      margin: var(--uvo-space-4) var(--uvo-gutter);
      padding: var(--uvo-space-1) var(--uvo-space-4);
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

  constructor() {
    const router = inject(Router);
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Once for each return, so a request that keeps failing is not repeated for ever. A page that has just been opened
    // gets the same event, but not by going back.
    pageEnters(host)
      .pipe(
        filter(() => !this.byTapOnly() && router.lastSuccessfulNavigation()?.trigger === 'popstate'),
        delay(PAGE_RELOAD_MS),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.retried.emit());
  }
}
