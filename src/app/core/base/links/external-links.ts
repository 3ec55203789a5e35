import { inject, Injectable } from '@angular/core';
import { InAppBrowser } from '@app/platform/in-app-browser';

/** The address as it is written on the nearest link around what was tapped: bold text or a picture has none itself. */
const addressAt = ({ target }: Event): string =>
  (target instanceof Element && target.closest('a[href]')?.getAttribute('href')) || '';

/** A web address to open, or null. Texts of the backend also have links such as "www.example.com". */
export function webAddress(link: string): string | null {
  const address = link.trim();
  if (/^https?:\/\//i.test(address)) return address;
  return /^www\./i.test(address) ? `https://${address}` : null;
}

/** The browser takes a moment to cover the page: taps on the same link that soon are one. */
const BURST = 1000;

/** Links out of the app open over it: the web view that holds the app must never follow them. */
@Injectable({ providedIn: 'root' })
export class ExternalLinks {
  private readonly browser = inject(InAppBrowser);
  private last = { address: '', at: 0 };

  /** Takes an address, or a tap somewhere in a text with links. Links that write a mail or dial a number do what they always do. */
  async open(link: string | Event): Promise<void> {
    const address = typeof link === 'string' ? link : addressAt(link);
    if (!address || /^\s*(mailto|tel):/i.test(address)) return;
    if (typeof link !== 'string') link.preventDefault();
    const web = webAddress(address);
    if (!web) return;
    const now = performance.now();
    const isBurst = web === this.last.address && now - this.last.at < BURST;
    this.last = { address: web, at: now };
    if (!isBurst) await this.browser.open(web, '#333333');
  }
}
