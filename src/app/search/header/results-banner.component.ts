import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Picture } from '@app/ui/picture';

/** The picture at the top of a results page. Without a source, or with a broken one, a scene is drawn. */
@Component({
  selector: 'app-results-banner',
  imports: [Picture],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (src() !== undefined) {
      <uvo-picture [src]="src()" [name]="name()" />
    }
    <div class="uvo-horizon"></div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: min(148px, 20vh);
      /* Starts under the header's curve. */
      margin-top: -18px;
      overflow: hidden;
      background: var(--uvo-sky);
    }
    uvo-picture {
      width: 100%;
      height: 100%;
    }
  `,
})
export class ResultsBanner {
  /** Undefined while the first results load. */
  readonly src = input<string>();
  readonly name = input('');
}
