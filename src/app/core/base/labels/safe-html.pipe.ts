import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import DOMPurify from 'dompurify';

const IONIC_ELEMENTS = /^ion-(button|icon)$/;
const IONIC_ATTRIBUTES = /^(expand|fill|size|color|slot|name)$/;

/**
 * The backend's HTML contains styles, element ids and Ionic buttons, which Angular's sanitizer would drop. This keeps
 * them and still removes everything executable.
 */
function cleanHtml(html: string): string {
  return DOMPurify.sanitize(html, {
    FORCE_BODY: true,
    ADD_ATTR: ['target'],
    CUSTOM_ELEMENT_HANDLING: { tagNameCheck: IONIC_ELEMENTS, attributeNameCheck: IONIC_ATTRIBUTES },
  });
}

@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(html: string | null | undefined): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(cleanHtml(html ?? ''));
  }
}
