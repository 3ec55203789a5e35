import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  ViewEncapsulation,
} from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

/** Plain shapes without links, event handlers or styles, so that no other string can bring HTML into a page. */
const ICON =
  /^data:image\/svg\+xml;utf8,((?:<\/?(?:svg|path|circle|ellipse|rect)(?: (?!on|style)[\w:-]+='[^'<>]*')*\/?>)+)$/i;

/** The SVG in an icon's data URL; empty for any other string. */
export const svgOf = (icon: string): string => icon.match(ICON)?.[1] ?? '';

/**
 * An icon of `ionicons/icons`, as large as the text around it and in its colour. An `ion-icon` costs a slow phone much
 * more: each has a shadow root, and parses and checks its SVG in documents of its own.
 */
@Component({
  selector: 'uvo-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    '[attr.role]': "label() ? 'img' : null",
    '[attr.aria-label]': 'label() || null',
    '[attr.aria-hidden]': 'label() ? null : true',
    '[innerHTML]': 'svg()',
  },
  template: '',
  styles: `
    uvo-icon {
      display: inline-block;
      box-sizing: content-box;
      width: 1em;
      height: 1em;
      contain: layout style;
      fill: currentColor;
    }
    uvo-icon > svg {
      display: block;
      width: 100%;
      height: 100%;
      stroke: currentColor;
    }
    uvo-icon .ionicon-fill-none {
      fill: none;
    }
    uvo-icon .ionicon-stroke-width {
      stroke-width: 32px;
    }
  `,
  // The SVG isn't part of the template, so scoped styles would miss it.
  encapsulation: ViewEncapsulation.None,
})
export class Icon {
  /** A constant of `ionicons/icons`. Any other string draws nothing, and so does undefined: the space stays free. */
  readonly of = input.required<string | undefined>();
  /** Says what the icon means, where no text beside it does. Without a label, screen readers skip the icon. */
  readonly label = input<string>();

  private readonly sanitizer = inject(DomSanitizer);
  protected readonly svg = computed(() => this.sanitizer.bypassSecurityTrustHtml(svgOf(this.of() ?? '')));
}
