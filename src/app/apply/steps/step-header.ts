import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { PopupHeader } from '@app/ui/popup-header';
import { ApplyNavigation } from '../apply-navigation';

/** The header of a step. Its arrow leads to the list of steps, whichever page opened the step. */
@Component({
  selector: 'app-step-header',
  imports: [PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: contents' },
  template: `
    <uvo-popup-header
      icon="arrow-back"
      closeLabel="Back"
      [closeId]="backId()"
      [titleId]="stepId()"
      [title]="'Step ' + step()"
      (closed)="navigation.toSteps()"
    >
      <div class="uvo-band">
        <h1 [attr.id]="headingId()">{{ heading() }}</h1>
      </div>
    </uvo-popup-header>
  `,
  styles: `
    .uvo-band.uvo-band {
      padding-top: 0;
    }
  `,
})
export class StepHeader {
  readonly step = input.required<number>();
  readonly heading = input.required<string>();
  readonly backId = input<string>();
  readonly stepId = input<string>();
  readonly headingId = input<string>();

  protected readonly navigation = inject(ApplyNavigation);
}
