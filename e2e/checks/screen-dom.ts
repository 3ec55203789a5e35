/**
 * Runs in the browser, so it can't use anything outside itself. The screen is the topmost popup or the open menu, and
 * without one the whole app. Parents and children are those of the rendered tree, through Ionic's shadow DOM.
 */
export function screenDom() {
  const OVERLAYS = ':is(ion-modal, ion-alert, ion-popover, ion-action-sheet):not(.overlay-hidden)';
  const overlay = [...document.querySelectorAll(OVERLAYS)].at(-1) ?? document.querySelector('.show-menu');
  const root = overlay ?? document.body;

  const parentOf = (node: Element | Text): Element | null =>
    node.assignedSlot ?? node.parentElement ?? (node.parentNode as ShadowRoot | null)?.host ?? null;

  /** The element itself first. */
  const ancestry = (element: Element | null): Element[] =>
    element ? [element, ...ancestry(parentOf(element))] : [];

  const descendants = (parent: Element | ShadowRoot): Element[] =>
    [...parent.querySelectorAll('*')].flatMap((element) =>
      element.shadowRoot && element.localName !== 'ion-icon'
        ? [element, ...descendants(element.shadowRoot)]
        : [element],
    );

  const isShown = (element: Element): boolean => {
    const line = ancestry(element);
    const box = line.find((one) => getComputedStyle(one).display !== 'contents');
    return (
      Boolean(box?.checkVisibility({ visibilityProperty: true })) &&
      !line.some((one) => one.matches('[inert], .ion-page-hidden, .ion-page-invisible'))
    );
  };

  /** For a finding: the component that holds the element, the element, and its text. */
  const describe = (element: Element): string => {
    const line = ancestry(element).filter((one) => one.getRootNode() === document);
    const [own = element] = line;
    const component = line.slice(1).find(({ localName }) => /^(app|uvo)-/.test(localName));
    const text = (own.getAttribute('aria-label') ?? own.textContent ?? '').trim().replace(/\s+/g, ' ');
    const className = own.classList[0] ? `.${own.classList[0]}` : '';
    return `${component?.localName ?? ''} ${own.localName}${className} "${text.slice(0, 40)}"`.trim();
  };

  return {
    root,
    isOverlay: Boolean(overlay),
    ancestry,
    parentOf,
    isShown,
    describe,
    elements: () => [...(root.shadowRoot ? descendants(root.shadowRoot) : []), ...descendants(root)],
    nextFrame: () => new Promise((resolve) => requestAnimationFrame(resolve)),
  };
}

export type ScreenDom = ReturnType<typeof screenDom>;
