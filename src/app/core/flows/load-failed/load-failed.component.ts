import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MessageView } from '@app/ui/message-view';
import { TranslatePipe } from '../../base/labels/translate.pipe';

/** Takes the place of a page's content after a failed request, which must not read as "nothing found". */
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
  readonly retried = output<void>();
}
