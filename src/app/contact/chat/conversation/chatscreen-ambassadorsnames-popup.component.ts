import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** All names of a group chat, which the one line of the title cuts off. */
@Component({
  selector: 'app-chatscreen-ambassadorsnames-popup',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<p>{{ ambassodarnames() }}</p>`,
  styles: `
    p {
      padding: var(--uvo-space-5);
      color: var(--uvo-surface);
      background: var(--uvo-navy-900);
    }
  `,
})
export class ChatscreenAmbassadorsnamesPopupComponent {
  readonly ambassodarnames = input.required<string>();
}
