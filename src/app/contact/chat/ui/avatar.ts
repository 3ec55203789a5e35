import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';
import { flagPath } from '@app/core/base/formats/flag-path';
import { Icon } from '@app/ui/icon';
import { people, person } from 'ionicons/icons';

/** A person's round photo, sized by `--avatar-size`. An icon stands in for a group, or for a photo that is missing. */
@Component({
  selector: 'app-avatar',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (!isGroup() && photo(); as source) {
      <img [src]="source" alt="" loading="lazy" (error)="photo.set('')" />
    } @else {
      <uvo-icon [of]="icon()" />
    }
    @if (flag(); as source) {
      <img class="flag" [src]="source" alt="Flag" (error)="flag.set('')" />
    }
  `,
  styles: `
    :host {
      position: relative;
      flex: none;
      display: grid;
      place-items: center;
      width: var(--avatar-size, 48px);
      height: var(--avatar-size, 48px);
      border-radius: 50%;
      font-size: calc(var(--avatar-size, 48px) / 2);
      color: var(--uvo-navy-800);
      background: var(--uvo-sun-100);
    }
    img {
      position: absolute;
      width: 100%;
      height: 100%;
      border-radius: 50%;
      object-fit: cover;
    }
    .flag {
      inset: auto -2px -2px auto;
      width: 24px;
      height: 24px;
      border: 2px solid var(--uvo-surface);
    }
  `,
})
export class Avatar {
  readonly src = input<string | null>();
  readonly countryCode = input<string | null>();
  readonly isGroup = input(false);

  protected readonly photo = linkedSignal(this.src);
  protected readonly flag = linkedSignal(() => {
    const code = this.countryCode();
    return code ? flagPath(code) : '';
  });
  protected readonly icon = computed(() => (this.isGroup() ? people : person));
}
