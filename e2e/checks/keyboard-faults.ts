import type { JSHandle, Page } from '@playwright/test';
import type { ScreenDom } from './screen-dom';

const MAX_TAB_PRESSES = 400;

/** Presses Tab once around the screen. */
export async function keyboardFaults(page: Page, dom: JSHandle<ScreenDom>): Promise<string[]> {
  await exposeListeners(page);
  const walk = await dom.evaluateHandle(tabWalk);
  for (let presses = 0; presses < MAX_TAB_PRESSES; presses++) {
    await page.keyboard.press('Tab');
    if (await walk.evaluate((one) => one.isRoundDone())) return walk.evaluate((one) => one.faults());
  }
  return [`Tab has not come round after ${MAX_TAB_PRESSES} presses`];
}

/** Only the developer tools can list an element's listeners. */
async function exposeListeners(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const expression = 'void (window.listenersOf = getEventListeners)';
  await session.send('Runtime.evaluate', { expression, includeCommandLineAPI: true });
  await session.detach();
}

/** Runs in the browser. */
function tabWalk(dom: ScreenDom) {
  const CONTROLS =
    'button, a[href], input, textarea, select, summary, [role=button], [role=tab], [role=link]';
  /** A tap on these only closes a popup or scrolls, which Escape and the arrow keys do too. */
  const SURROUNDINGS = 'ion-app, ion-backdrop, ion-content, ion-menu, ion-modal, .modal-handle';
  /** These listen only to swallow the click that ends a swipe, or for the links in a backend's text. */
  const BYSTANDERS = '.swiper, .swiper-initialized, uvo-tab-slides .track, app-rich-text, app-backend-text';
  /** One Tab stop, with the arrow keys inside it. */
  const GROUPS = '[role=tablist], [role=radiogroup], fieldset:has([type=radio]), ion-datetime';
  /** Ionic marks a focused field, and a slider moves to a focused card, a little later. */
  const MAX_WAIT_FRAMES = 60;

  const { listenersOf } = window as unknown as { listenersOf(element: Element): { click?: unknown[] } };
  const hasListener = (element: Element) => Boolean(listenersOf(element).click);
  const isDisabled = (element: Element) =>
    dom
      .ancestry(element)
      .some((one) => one.matches(':disabled, [disabled], [aria-disabled=true], .select-disabled'));
  const atStart = new Set(dom.elements());
  const tappable = [...atStart]
    .filter(
      (element) =>
        element.matches(CONTROLS) ||
        (hasListener(element) && !element.matches(`${SURROUNDINGS}, ${BYSTANDERS}`)),
    )
    .filter((element) => dom.isShown(element) && element.clientHeight + element.getClientRects().length > 0)
    .filter((element) => !isDisabled(element) && !element.querySelector(':scope:is(label) :disabled'));

  const faults = new Set<string>();
  const report = (fault: string, element: Element) => faults.add(`${fault}: ${dom.describe(element)}`);
  const reached = new Set<Element>();
  let hasLeftPage = false;
  let previous: Element | undefined;

  // After a page's last control one browser rests on the body and another starts over, so a page gets an end marker.
  const marker = dom.isOverlay ? undefined : document.body.appendChild(document.createElement('button'));
  marker?.setAttribute('style', 'position: fixed; inset: 0 auto auto 0; opacity: 0');

  function focused(): Element {
    let element = document.activeElement ?? document.body;
    while (element.shadowRoot?.activeElement) element = element.shadowRoot.activeElement;
    return element;
  }

  /** An outline or a field's glow, on the element or on what is drawn for it. */
  function hasRing(element: Element): boolean {
    const near = [...dom.ancestry(element).slice(0, 6), ...element.children, element.nextElementSibling];
    return near.some((one) =>
      [null, '::before', '::after'].some((pseudo) => {
        const style = one && getComputedStyle(one, pseudo);
        if (!style || style.opacity === '0') return false;
        const hasOutline = style.outlineStyle !== 'none' && parseFloat(style.outlineWidth) >= 2;
        return hasOutline || / 0px 0px 0px 3px/.test(style.boxShadow);
      }),
    );
  }

  function isInSight(element: Element): boolean {
    const { left, right, top, bottom } = element.getBoundingClientRect();
    const isHidden = dom.ancestry(element).some((one) => one.matches('[aria-hidden=true]'));
    return (
      dom.isShown(element) && !isHidden && right > 0 && left < innerWidth && bottom > 0 && top < innerHeight
    );
  }

  function isReached(element: Element): boolean {
    if (reached.has(element) || reached.has((element.getRootNode() as ShadowRoot).host)) return true;
    const within = (parent: Element) => [...reached].filter((one) => dom.ancestry(one).includes(parent));
    const group = dom.ancestry(element).find((one) => one.matches(GROUPS));
    if (group) return within(group).length > 0;
    if (element.matches('[type=radio]'))
      return [...reached].some((one) => one.getAttribute('name') === element.getAttribute('name'));
    // Ionic's components wrap one control. Other listeners have to serve a control that has none of its own.
    const wrapper = dom.ancestry(element).find((one) => one.matches('ion-input, ion-textarea, ion-select'));
    if (wrapper && !element.matches(CONTROLS)) return within(wrapper).length > 0;
    return within(element).some((one) => element.localName.startsWith('ion-') || !hasListener(one));
  }

  /** A list loads more whenever the focus nears its end, so the round goes on with what follows the new items. */
  function skipLoadedItems(element: Element): void {
    const stops = [...(element.closest('ion-content')?.querySelectorAll<HTMLElement>(CONTROLS) ?? [])];
    const later = stops.slice(stops.indexOf(element as HTMLElement) + 1).filter(dom.isShown);
    const firstOld = later.findIndex((one) => atStart.has(one));
    (firstOld < 0 ? later.at(-1) : later[firstOld - 1])?.focus({ preventScroll: true });
  }

  return {
    async isRoundDone(): Promise<boolean> {
      const element = focused();
      // These have Tab stops of their own inside, and the browser draws their rings.
      const hasInnerStops = element.matches('iframe, video, [type=date]');
      if (hasInnerStops && element === previous) return false;
      previous = element;
      if (marker && element === document.body) return false;
      if (element === (marker ?? document.body)) {
        const isSecondTime = hasLeftPage;
        hasLeftPage = true;
        return isSecondTime;
      }
      if (reached.has(element)) {
        if (!hasLeftPage && !dom.isOverlay) report('the focus is trapped', element);
        return true;
      }
      reached.add(element);
      // A popup takes the focus itself when Tab comes round.
      if (element === dom.root || element.matches('.ion-overlay-wrapper')) return false;
      if (hasInnerStops) return false;
      for (let frame = 0; frame < MAX_WAIT_FRAMES && !(isInSight(element) && hasRing(element)); frame++)
        await dom.nextFrame();
      if (!dom.ancestry(element).includes(dom.root)) report('the focus leaves the popup', element);
      else if (!isInSight(element)) report('the focus is out of sight', element);
      else if (!hasRing(element)) report('no focus ring', element);
      if (!atStart.has(element)) skipLoadedItems(element);
      return false;
    },

    faults(): string[] {
      marker?.remove();
      for (const element of tappable)
        if (element.isConnected && dom.isShown(element) && !isReached(element))
          report('not reached by Tab', element);
      return [...faults];
    },
  };
}
