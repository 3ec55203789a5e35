import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { MessageView } from '@app/ui/message-view';
import { TranslatePipe } from '../../base/labels/translate.pipe';

/** Takes the place of a page's content after a failed request, which must not read as "nothing found". */
@Component({
  selector: 'app-load-failed',
  imports: [MessageView, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'alert' },
  template: `
    <uvo-message-view art="plug" title="This didn’t load" action="Try again" (acted)="retried.emit()">
      {{ 'commonPage.wentWrong' | translate }}
    </uvo-message-view>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class LoadFailedComponent {
  readonly retried = output<void>();
}
