import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { SafeHtmlPipe } from '../labels/safe-html.pipe';
import { ExternalLinks } from './external-links';

/** HTML from the backend. Its links open in the in-app browser. */
@Component({
  selector: 'app-backend-text',
  imports: [SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'externalLinks.open($event)' },
  template: `<div [innerHTML]="html() | safeHtml"></div>`,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class BackendText {
  readonly html = input<string | null>();

  protected readonly externalLinks = inject(ExternalLinks);
}
