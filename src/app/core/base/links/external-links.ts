import { inject, Injectable } from '@angular/core';
import { InAppBrowser } from '@app/platform/in-app-browser';

/** The `href` of the closest link around the tap target, which may be bold text or an image inside it. */
const hrefAt = ({ target }: Event): string =>
  (target instanceof Element && target.closest('a[href]')?.getAttribute('href')) || '';

/** A web URL to open, or null. The backend's HTML also has links such as "www.example.com". */
export function webUrl(link: string): string | null {
  const url = link.trim();
  if (/^https?:\/\//i.test(url)) return url;
  return /^www\./i.test(url) ? `https://${url}` : null;
}

/** The browser takes a moment to open: taps on the same link within this time count as one. */
const DOUBLE_TAP_MS = 1000;

/** Opens external links in the in-app browser: the app's own web view must never follow them. */
@Injectable({ providedIn: 'root' })
export class ExternalLinks {
  private readonly browser = inject(InAppBrowser);
  private last = { url: '', at: 0 };

  /** Takes a URL, or a click event from HTML with links. `mailto:` and `tel:` links keep their default behaviour. */
  async open(link: string | Event): Promise<void> {
    const url = typeof link === 'string' ? link : hrefAt(link);
    if (!url || /^\s*(mailto|tel):/i.test(url)) return;
    if (typeof link !== 'string') link.preventDefault();
    const web = webUrl(url);
    if (!web) return;
    const now = performance.now();
    const isBurst = web === this.last.url && now - this.last.at < DOUBLE_TAP_MS;
    this.last = { url: web, at: now };
    if (!isBurst) await this.browser.open(web, '#333333');
  }
}
