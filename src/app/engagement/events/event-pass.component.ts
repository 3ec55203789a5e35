import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { local } from '@app/core/base/storage/text-store';
import { orEmpty } from '@app/core/base/validation/blank';
import { MessageView } from '@app/ui/message-view';
import { correction, generate } from 'lean-qr';
import { hasVenue, isOnlineOnly } from './event-rules';

const BLACK = [0, 0, 0, 255] as const;
const WHITE = [255, 255, 255, 255] as const;

/** One pixel for each module, inside the margin of four that scanners need. */
const qrCodeUrl = (text: string): string =>
  generate(text, { minCorrectionLevel: correction.M, maxCorrectionLevel: correction.M }).toDataURL({
    on: BLACK,
    off: WHITE,
    pad: 4,
  });

function stored(key: 'student_uuid' | 'UserFirstName' | 'UserLastName'): string {
  return orEmpty(local.get(key));
}

/** The QR code of the student's id, which staff scan at the venue. */
@Component({
  selector: 'app-event-pass',
  imports: [MessageView],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (hasVenue(eventType()) && code) {
      <figure class="uvo-card">
        <img [src]="code" alt="Your QR code" width="300" height="300" />
        <figcaption>{{ name }}</figcaption>
      </figure>
    } @else if (isOnlineOnly(eventType())) {
      <uvo-message-view art="laptop" title="">A QR code is not required for this event.</uvo-message-view>
    }
  `,
  styles: `
    figure {
      width: fit-content;
      max-width: calc(100% - 2 * var(--uvo-gutter));
      margin: var(--uvo-space-5) auto;
      padding: var(--uvo-space-2) var(--uvo-space-2) var(--uvo-space-4);
      font: var(--uvo-text-card);
      text-align: center;
    }
    img {
      display: block;
      max-width: 100%;
      height: auto;
      margin: auto;
      image-rendering: pixelated;
    }
  `,
})
export class EventPassComponent {
  readonly eventType = input.required<string>();

  private readonly studentId = stored('student_uuid');
  protected readonly code = this.studentId && qrCodeUrl(this.studentId);
  protected readonly name = `${stored('UserFirstName')} ${stored('UserLastName')}`.trim();
  protected readonly hasVenue = hasVenue;
  protected readonly isOnlineOnly = isOnlineOnly;
}
