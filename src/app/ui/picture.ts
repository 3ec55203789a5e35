import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, input, signal } from '@angular/core';

/**
 * A photo that fills its frame. Where none comes with the data, or it fails to load, a drawn scene of the country
 * takes its place: the same one for the same name, unless a neighbouring card already shows it.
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
      width: 100%;
      max-height: var(--uvo-picture-max-height);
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

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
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
    // Read before the await, so that the effect draws again when they change.
    const [country, name] = [this.country(), this.name()];
    const { sceneAmongNeighbours } = await import('./scene/neighbours');
    if (!this.isDrawn) return;
    const svg = sceneAmongNeighbours(this.host, country, name);
    this.shown.set(`data:image/svg+xml,${encodeURIComponent(svg)}`);
  }
}
