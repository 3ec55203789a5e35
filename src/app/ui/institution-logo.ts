import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, signal } from '@angular/core';

/** Words that are skipped for the initials. */
const SMALL_WORDS = /^(of|the|and|for|de|du|la)$/i;

export const initialsOf = (name: string): string =>
  name
    .split(' ')
    .filter((word) => word && !SMALL_WORDS.test(word))
    .slice(0, 2)
    .map((word) => word.charAt(0).toUpperCase())
    .join('');

/** An institution's logo; its initials where none comes with the data or it fails to load. */
@Component({
  selector: 'uvo-institution-logo',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: `
    @if (shown(); as source) {
      <img
        [src]="source"
        alt=""
        draggable="false"
        decoding="async"
        [class.here]="isLoaded()"
        (load)="isLoaded.set(true)"
        (error)="shown.set(undefined)"
      />
    } @else {
      {{ initials() }}
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      width: 64px;
      height: 64px;
      overflow: hidden;
      border-radius: var(--uvo-radius-field);
      font: var(--uvo-text-section);
      /* A picture of a fixed size, so it doesn't grow with the text. */
      font-size: 20px;
      color: var(--uvo-navy-800);
      background: var(--uvo-blue-100);
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
      background: var(--uvo-surface);
      opacity: 0;
      transition: opacity var(--uvo-time-move) var(--uvo-ease);
    }
    .here {
      opacity: 1;
    }
  `,
})
export class InstitutionLogo {
  readonly src = input<string | null>();
  readonly name = input.required<string | null | undefined>();

  protected readonly shown = linkedSignal(() => this.src());
  protected readonly isLoaded = signal(false);
  protected readonly initials = computed(() => initialsOf(this.name() ?? ''));
}
