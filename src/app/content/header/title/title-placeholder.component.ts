import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** As high as a typical title block, so that little moves when it arrives and the widgets below stay out of view. */
@Component({
  selector: 'app-title-placeholder',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: `
    <div class="banner"><div class="uvo-horizon"></div></div>
    <div class="text" [class]="moduleType()">
      <span class="uvo-bone" style="width: 50%"></span>
      @if (moduleType() === 'course' || moduleType() === 'institution') {
        <span class="uvo-bone" style="width: 80%"></span>
        <span class="uvo-bone" style="width: 80%"></span>
      }
    </div>
  `,
  styleUrl: './banner.css',
  styles: `
    .text {
      align-content: start;
      min-height: 66px;
    }
    .course {
      min-height: 520px;
    }
    .institution {
      min-height: 170px;
    }
    .uvo-bone {
      height: 22px;
    }
  `,
})
export class TitlePlaceholderComponent {
  readonly moduleType = input.required<string>();
}
