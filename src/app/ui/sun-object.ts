import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** An object in front of the sun: the illustration of a message or a text. */
@Component({
  selector: 'uvo-sun-object',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<img [src]="source()" alt="" width="72" height="72" />`,
  styles: `
    :host {
      flex: none;
      display: grid;
      place-items: center;
      width: 120px;
      height: 120px;
      /* A border, unlike a shadow, keeps the text below at a distance. */
      box-sizing: content-box;
      border: 10px solid var(--uvo-sun-halo);
      border-radius: 50%;
      background: var(--uvo-sun-400) padding-box;
    }
  `,
})
export class SunObject {
  /** Name of a picture in assets/art, or the picture itself as a data URL. */
  readonly art = input.required<string>();

  protected readonly source = computed(() => {
    const art = this.art();
    return art.startsWith('data:') ? art : `assets/art/${art}.svg`;
  });
}
