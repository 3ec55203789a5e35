import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MessageView } from '@app/ui/message-view';

/** Fills the page while files are uploaded or scanned. */
@Component({
  selector: 'app-upload-splash',
  imports: [MessageView],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status' },
  template: `
    <uvo-message-view [art]="art()" [title]="heading()">{{ message() }}</uvo-message-view>
    <div
      role="progressbar"
      aria-valuemin="0"
      aria-valuemax="1"
      [attr.aria-label]="heading()"
      [attr.aria-valuenow]="progress()"
    >
      <span [style.width.%]="progress() * 100"></span>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      align-content: center;
      min-height: 100%;
    }
    div {
      width: min(240px, 70%);
      margin: 0 auto;
      border-radius: var(--uvo-radius-full);
      background: var(--uvo-fill);
    }
    span {
      display: block;
      height: 6px;
      border-radius: inherit;
      background: var(--uvo-sun-400);
      transition: width var(--uvo-time-move) var(--uvo-ease);
      animation: uvo-wait 0.7s infinite alternate;
    }
  `,
})
export class UploadSplash {
  readonly art = input('rocket');
  readonly heading = input.required<string>();
  readonly message = input.required<string>();
  /** From 0 to 1. */
  readonly progress = input.required<number>();
}
