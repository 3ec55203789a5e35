import { ChangeDetectionStrategy, Component, effect, input, signal } from '@angular/core';

/**
 * A photo that fills its frame. Where none comes with the data, or it fails to load, a drawn scene of the country
 * takes its place: always the same one for the same name.
 */
@Component({
  selector: 'uvo-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (shown(); as source) {
      <img [src]="source" alt="" loading="lazy" decoding="async" (error)="draw()" />
    }
  `,
  styles: `
    :host {
      display: block;
      aspect-ratio: 8 / 5;
      overflow: hidden;
      background: var(--uvo-fill);
    }
    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
})
export class Picture {
  readonly src = input<string | null>();
  readonly country = input<string | null>();
  readonly name = input<string | null>();

  protected readonly shown = signal<string | null>(null);
  private isDrawn = false;

  constructor() {
    effect(() => {
      const photo = this.src();
      this.isDrawn = false;
      if (photo) this.shown.set(photo);
      else void this.draw();
    });
  }

  protected async draw(): Promise<void> {
    if (this.isDrawn) return;
    this.isDrawn = true;
    const { scene } = await import('./scene/scene');
    this.shown.set(`data:image/svg+xml,${encodeURIComponent(scene(this.country(), this.name()))}`);
  }
}
