import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  ViewEncapsulation,
} from '@angular/core';
import { ExternalLinks } from '@app/core/base/links/external-links';
import { cleanContent } from './clean-html';

/** Long HTML from the backend. Its links open in the in-app browser. */
@Component({
  selector: 'app-rich-text',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'rich-text', '(click)': 'externalLinks.open($event)' },
  template: '',
  styleUrl: './rich-text.component.css',
  // The inserted elements don't carry Angular's style attributes.
  encapsulation: ViewEncapsulation.None,
})
export class RichTextComponent {
  readonly html = input<string | null>();

  protected readonly externalLinks = inject(ExternalLinks);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => host.replaceChildren(cleanContent(this.html() ?? '')));
  }
}
