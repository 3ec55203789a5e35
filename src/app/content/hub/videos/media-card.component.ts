/*
 * Shows one gallery item and picks the picture by its kind: an item whose `externalMimeType` is
 * exactly 'Video' shows `externalThumbUrl`, and anything else shows `externalUrl`. The play button
 * is pulled up over the 200px picture by a negative margin of the same size, so those heights have
 * to change together. The card plays nothing itself; it reports the tap and leaves playback to its
 * parent.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { Icon } from '@app/ui/icon';
import { Picture } from '@app/ui/picture';
import type { GalleryMediaItem } from '@wire/media';
import { play } from 'ionicons/icons';

/** A picture, or a video's thumbnail with a play button over all of it. */
@Component({
  selector: 'app-media-card',
  imports: [Icon, Picture],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card uvo-tile' },
  template: `
    @let isVideo = item().externalMimeType === 'Video';
    <uvo-picture [src]="isVideo ? item().externalThumbUrl : item().externalUrl" />
    @if (isVideo) {
      <button
        type="button"
        class="uvo-tile-open"
        [attr.aria-label]="'Play video ' + (item().question ?? '')"
        (click)="played.emit()"
      >
        <uvo-icon [of]="icons.play" />
      </button>
      @if (item().answeredInstitution; as institution) {
        <p>
          Answered by: <strong>{{ institution }}</strong>
        </p>
      }
    }
  `,
  styles: `
    uvo-picture {
      height: 200px;
      aspect-ratio: auto;
    }
    button {
      display: grid;
      place-items: center;
      height: 200px;
      margin-top: -200px;
    }
    uvo-icon {
      position: relative;
      padding: 12px;
      border-radius: 50%;
      font-size: 24px;
      color: var(--uvo-navy-900);
      background: var(--uvo-surface);
    }
    p {
      padding: var(--uvo-space-2) var(--uvo-space-3) var(--uvo-space-3);
      font: var(--uvo-text-small);
      color: var(--uvo-ink-2);
    }
    strong {
      display: block;
      font-weight: 600;
      color: var(--uvo-ink);
    }
  `,
})
export class MediaCardComponent {
  readonly item = input.required<GalleryMediaItem>();
  /**
   * Fires for videos alone, because the button exists only in that branch. It carries no payload,
   * so the parent has to know which card it bound the handler to.
   */
  readonly played = output<void>();
  protected readonly icons = { play };
}
