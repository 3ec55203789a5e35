import type { Page, Request } from '@playwright/test';
import { IN_VIEW } from './page-walk';

/** A page has settled when it has neither changed nor had a request pending for this long. */
const QUIET_MS = 150;
/** How long a page may take to get over a state that is only a fault if it lasts. */
const PATIENCE_MS = 15_000;

interface Findings {
  /** Wrong as soon as they are seen. */
  faults: string[];
  /** Normal while a page loads. */
  waits: string[];
}

/** Runs in the browser. */
function inspect(inView: string): Findings {
  const shown = (element: Element) =>
    element.checkVisibility({ visibilityProperty: true }) && element.getBoundingClientRect().height > 0;
  const all = (selector: string, root: ParentNode = document) =>
    [...root.querySelectorAll<HTMLElement>(selector)].filter(shown);
  const ownerOf = (element: Element | null): string =>
    !element || /^app-(?!placeholder)/.test(element.localName)
      ? (element?.localName ?? '')
      : ownerOf(element.parentElement);
  const faults: string[] = [];
  const waits: string[] = [];

  const MISSING_VALUE = /undefined|\bnull|null\b|NaN|Invalid Date|\[object Object\]/;
  for (const element of all('body *')) {
    const texts = [
      ...[...element.childNodes].map((node) => (node instanceof Text ? node.data : '')),
      ...['alt', 'aria-label', 'placeholder', 'title'].map((name) => element.getAttribute(name)),
      element.matches('input:not([type=radio], [type=checkbox]), textarea')
        ? (element as HTMLInputElement).value
        : '',
      element.matches('ion-toast') ? element.shadowRoot?.textContent : '',
    ];
    const wrong = texts.find((text) => text && MISSING_VALUE.test(text));
    if (wrong) faults.push(`${ownerOf(element)} shows "${wrong.trim().slice(0, 80)}"`);
  }

  if ('markupRan' in window && delete window.markupRan) faults.push('a script from a response has run');
  for (const element of document.querySelectorAll('[href^="javascript:"], iframe[src^="javascript:"]'))
    faults.push(`${ownerOf(element)} links to a script`);

  if (all('ion-loading, #opening').length) waits.push('the loading overlay is up');
  const popup = all('ion-modal, ion-alert, ion-popover, ion-action-sheet').at(-1);
  const top =
    popup ?? all(inView).findLast((page) => page.querySelector('ion-content')) ?? all(inView).at(-1);
  const content = (top && all('ion-content', top).at(-1)) ?? top;
  const text = content?.innerText.trim() ?? '';
  if (!text && !(content && all('button', content).length))
    waits.push(`${ownerOf(content ?? null)} is blank`);
  const offersRetry = top?.innerText.includes('Try again');
  // The slides of other tabs wait beside the screen.
  const isInColumn = (element: Element) =>
    Math.abs(element.getBoundingClientRect().x - innerWidth / 2) <= innerWidth / 2;
  for (const placeholder of top && !offersRetry
    ? all('.uvo-bone, ion-spinner', top).filter(isInColumn)
    : []) {
    waits.push(`${ownerOf(placeholder)} keeps a placeholder`);
    // A widget below the screen loads only once it has been seen.
    if (placeholder.getBoundingClientRect().top > innerHeight)
      placeholder.scrollIntoView({ block: 'center' });
  }

  const WAY_ON =
    /^(back|go back|close|x|ok|cancel|skip|try again|retry|next|continue|log in|sign in|get started|take me there|no, ?show|go to home|open play store)\b/i;
  const canBeTapped = (control: HTMLElement) => {
    const { x, y, width, height } = control.getBoundingClientRect();
    const isEnabled = !control.matches('[disabled], [aria-disabled=true]');
    return isEnabled && control.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  };
  // Ionic moves a button's label to the native button inside it.
  const nameOf = (control: HTMLElement) =>
    (control.shadowRoot?.querySelector('button') ?? control).getAttribute('aria-label') ?? control.innerText;
  const waysOn = [
    ...all('ion-tab-button'),
    ...all('button, ion-button, a').filter((control) => WAY_ON.test(nameOf(control).trim())),
  ];
  if (!waysOn.some(canBeTapped)) waits.push('there is no way on');
  return { faults, waits };
}

/** Runs in the browser. Resolves to whether the page stayed as it was. */
function staysUnchanged(quietMs: number): Promise<boolean> {
  return new Promise((resolve) => {
    let isUnchanged = true;
    const observer = new MutationObserver(() => (isUnchanged = false));
    observer.observe(document, { childList: true, subtree: true });
    const finish = () => {
      observer.disconnect();
      const isMoving = document
        .getAnimations()
        .some(({ playState, effect }) => playState === 'running' && effect?.getTiming().iterations === 1);
      resolve(isUnchanged && !isMoving && !document.querySelector('#opening, .ion-page-invisible'));
    };
    // Widgets further down are created in idle time, which a busy machine may never have.
    setTimeout(() => requestIdleCallback(finish, { timeout: 2000 }), quietMs);
  });
}

/** Watches a browser page for what a student must never meet, whatever the backend sends. */
export class PageHealth {
  private readonly pending = new Set<Request>();
  private requestCount = 0;
  private errors: string[] = [];

  constructor(
    private readonly page: Page,
    expectedError: RegExp,
    private readonly patienceMs = PATIENCE_MS,
  ) {
    page.on('request', (request) => {
      if (request.isNavigationRequest() && !request.frame().parentFrame()) this.pending.clear();
      if (!['fetch', 'xhr', 'script'].includes(request.resourceType())) return;
      this.pending.add(request);
      this.requestCount++;
    });
    page.on('requestfinished', (request) => this.pending.delete(request));
    page.on('requestfailed', (request) => this.pending.delete(request));
    // The fixture fails on these too, but can't say on which page they happened.
    page.on('pageerror', (error) => this.errors.push(error.stack ?? error.message));
    page.on('console', (message) => {
      if (message.type() === 'error' && !expectedError.test(message.text())) this.errors.push(message.text());
    });
  }

  async settled(): Promise<void> {
    const giveUpAt = Date.now() + 30_000;
    while (Date.now() < giveUpAt) {
      const countBefore = this.pending.size ? -1 : this.requestCount;
      const isUnchanged = await this.page.evaluate(staysUnchanged, QUIET_MS);
      if (isUnchanged && countBefore === this.requestCount) return;
    }
    this.errors.push('the page never stops changing or sending requests');
  }

  /** What is wrong with the page in view, and the errors since the last call. */
  async findings(isAllowed: (finding: string) => boolean): Promise<string[]> {
    const found = new Set<string>();
    let giveUpAt: number | undefined;
    let waits: string[];
    do {
      await this.settled();
      giveUpAt ??= Date.now() + this.patienceMs;
      const now = await this.page.evaluate(inspect, IN_VIEW);
      for (const fault of now.faults) found.add(fault);
      waits = now.waits.filter((one) => !isAllowed(one));
    } while (waits.length && Date.now() < giveUpAt);
    return [...new Set([...this.errors.splice(0), ...found, ...waits])];
  }
}
