import type { ScreenDom } from './screen-dom';

/** Runs in the browser. With `reachOnly`, it reports only what keeps a student from reading or tapping something. */
export function layoutFaults(dom: ScreenDom, reachOnly: boolean): string[] {
  const TOLERANCE_PX = 2;
  const MIN_CONTENT_SHARE = 1 / 3;
  const CONTROLS = 'button, a[href], input:not([type=hidden]), textarea, select';
  const SLIDERS = '.swiper';

  interface Box {
    left: number;
    right: number;
    top: number;
    bottom: number;
  }
  /** A line of text or a control. Only pieces that scroll together, in one `layer`, can overlap. */
  interface Piece {
    element: Element;
    box: Box;
    layer: Element | undefined;
  }

  const faults = new Set<string>();
  const report = (fault: string, element: Element) => faults.add(`${fault}: ${dom.describe(element)}`);
  const scrolls = (overflow: string) => overflow === 'auto' || overflow === 'scroll';
  const outX = (a: Box, b: Box) => a.left < b.left - TOLERANCE_PX || a.right > b.right + TOLERANCE_PX;
  const outY = (a: Box, b: Box) => a.top < b.top - TOLERANCE_PX || a.bottom > b.bottom + TOLERANCE_PX;
  const common = (a: Box, b: Box): Box => ({
    left: Math.max(a.left, b.left),
    right: Math.min(a.right, b.right),
    top: Math.max(a.top, b.top),
    bottom: Math.min(a.bottom, b.bottom),
  });
  const hasArea = (box: Box) => box.right - box.left > TOLERANCE_PX && box.bottom - box.top > TOLERANCE_PX;

  /** For screen readers only, or transparent over what is drawn for it. */
  function isUnseen(element: Element): boolean {
    const { opacity, clipPath } = getComputedStyle(element);
    return opacity === '0' || clipPath === 'inset(50%)';
  }

  /** Follows a box up through everything that clips it. */
  function place(element: Element, whole: Box, isText: boolean): Piece | undefined {
    if (dom.ancestry(element).some(isUnseen)) return undefined;
    let box = whole;
    let layer = getComputedStyle(element).position === 'sticky' ? element : undefined;
    let [freeX, freeY, inSurface] = [false, false, !isText];
    for (const parent of dom.ancestry(element).slice(isText ? 0 : 1)) {
      const style = getComputedStyle(parent);
      if (style.display === 'contents' || style.display === 'inline') continue;
      const frame = parent.getBoundingClientRect();
      const clipsAll = /paint|strict|content/.test(style.contain);
      const [clipsX, clipsY] = [style.overflowX, style.overflowY].map((one) => clipsAll || one !== 'visible');
      // A section that is folded up.
      if (clipsY && !hasArea(frame)) return undefined;
      freeX ||= parent.matches(SLIDERS) || scrolls(style.overflowX);
      freeY ||= parent.matches('.swiper-vertical') || scrolls(style.overflowY);
      const hasEllipsis = style.textOverflow === 'ellipsis' || style.webkitLineClamp !== 'none';
      if (hasEllipsis) {
        box = common(box, frame);
        if (!hasArea(box)) return undefined;
      }
      if ((clipsX && !freeX && outX(box, frame)) || (clipsY && !freeY && outY(box, frame))) {
        report('cut off', element);
        return undefined;
      }
      if (!inSurface && style.backgroundColor !== 'rgba(0, 0, 0, 0)') {
        inSurface = true;
        if ((!freeX && outX(box, frame)) || (!freeY && outY(box, frame)))
          report('runs out of its box', element);
      }
      if (freeX || freeY || style.position === 'sticky' || style.position === 'fixed') layer ??= parent;
    }
    return { element, box, layer };
  }

  function linesOf(text: Text, start = 0, end = text.length): Box[] {
    const range = new Range();
    range.setStart(text, start);
    range.setEnd(text, end);
    // A font's box is taller than its letters, and than a tight line.
    return [...range.getClientRects()]
      .map(({ left, right, top, bottom, height }) => ({
        left,
        right,
        top: top + height / 5,
        bottom: bottom - height / 5,
      }))
      .filter(hasArea);
  }

  /** E-mails, URLs and file names may break anywhere. */
  function brokenWord(text: Text): string | undefined {
    for (const { 0: word, index } of text.data.matchAll(/(?<![\w@./])\p{L}{2,16}(?![\w@/]|\.\w)/gu)) {
      // Not the boxes of the whole word: an ellipsis before it counts as one of them.
      const [first, last] = [index, index + word.length - 1].map((at) => linesOf(text, at, at + 1).at(-1));
      if (first && last && last.top > first.bottom) return word;
    }
    return undefined;
  }

  const shown = dom.elements().filter((element) => !element.closest('svg') && dom.isShown(element));
  const pieces: Piece[] = [];
  for (const element of shown) {
    const isControl = element.matches(CONTROLS);
    const found = isControl ? [...element.getClientRects()].map((box) => place(element, box, false)) : [];
    for (const text of element.childNodes) {
      if (!(text instanceof Text) || !text.data.trim() || element.matches('textarea')) continue;
      const holder = dom.parentOf(text) ?? element;
      const lines = linesOf(text).map((line) => place(holder, line, true));
      const word = !reachOnly && lines.length > 1 && lines.some(Boolean) && brokenWord(text);
      if (word) report(`"${word}" is broken`, element);
      found.push(...lines);
    }
    pieces.push(...found.filter((piece): piece is Piece => Boolean(piece && hasArea(piece.box))));
  }

  /** A label lies on its own field, and a button inside a field on the field. */
  const fieldOf = (element: Element) =>
    dom.ancestry(element).findLast((one) => one.matches('ion-input, ion-textarea, ion-select, label'));
  /** The buttons in the corners of a picked document lie on its preview. */
  const isOnPreview = (a: Element, b: Element) => a.matches('.face') && b.matches('.face ~ .badge');
  pieces.forEach((a, index) => {
    for (const b of pieces.slice(index + 1)) {
      if (a.layer !== b.layer || !hasArea(common(a.box, b.box))) continue;
      const nested =
        dom.ancestry(a.element).includes(b.element) || dom.ancestry(b.element).includes(a.element);
      const inOneField = fieldOf(a.element) && fieldOf(a.element) === fieldOf(b.element);
      if (!nested && !inOneField && !isOnPreview(a.element, b.element))
        report(`overlaps ${dom.describe(a.element)}`, b.element);
    }
  });

  for (const content of shown.filter((element) => element.matches('ion-content'))) {
    const scroller = content.shadowRoot?.querySelector('.inner-scroll') ?? content;
    if (scroller.scrollWidth > scroller.clientWidth + TOLERANCE_PX) report('wider than the screen', content);
    const pinnedPx = [...content.querySelectorAll('*')]
      .filter((element) => getComputedStyle(element).position === 'sticky')
      .reduce((most, element) => Math.max(most, element.clientHeight), 0);
    const roomPx = content.clientHeight - pinnedPx;
    if (scroller.scrollHeight > content.clientHeight && roomPx < innerHeight * MIN_CONTENT_SHARE)
      report(`only ${roomPx} px are left for the content`, content);
  }
  return [...faults];
}
