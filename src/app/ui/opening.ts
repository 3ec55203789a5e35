import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A page with a full-width picture at the top, over which its white background curves up. */
@Component({
  selector: 'uvo-opening',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="picture">
      <img [src]="picture()" alt="" />
      <div class="uvo-horizon"></div>
    </div>
    <div class="text"><ng-content /></div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 100%;
    }
    .picture {
      position: relative;
      flex: 1 0 36vh;
      overflow: hidden;
    }
    img {
      position: absolute;
      width: 100%;
      height: 100%;
      object-fit: cover;
      object-position: bottom;
    }
    .uvo-horizon {
      bottom: -1px;
      background: var(--uvo-surface);
    }
    .text {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--uvo-space-3);
      padding: var(--uvo-space-3) var(--uvo-gutter)
        calc(var(--uvo-space-5) + var(--ion-safe-area-bottom, 0px));
    }
  `,
})
export class Opening {
  readonly picture = input.required<string>();
}
