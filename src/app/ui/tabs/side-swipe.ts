/** A drag counts as sideways once it has gone this far, and further sideways than up or down. */
const START_PX = 12;
/** A sideways drag of this length turns the page. */
const TURN_PX = 60;
/** The content follows the finger by this share, as a hint that it can be swiped. */
const FOLLOW_SHARE = 0.4;
/** These handle sideways drags themselves. */
const OWN_GESTURES = '.swiper, .uvo-strip, input, textarea, [data-no-swipe]';

/**
 * Reports sideways swipes on an element: 1 towards the next page, -1 towards the previous one. Unlike `followPan` it
 * does not capture the pointer, so taps still reach the buttons inside. Returns a function that stops listening.
 */
export function onSideSwipe(element: HTMLElement, turn: (step: 1 | -1) => void): () => void {
  const listening = new AbortController();
  const options = { signal: listening.signal };
  let start: PointerEvent | null = null;
  let isDragging = false;

  const begin = (event: PointerEvent): void => {
    isDragging = false;
    const owner = (event.target as Element).closest(`${OWN_GESTURES}, [data-side-swipe]`);
    start = event.isPrimary && !event.button && owner === element ? event : null;
  };
  const move = (event: PointerEvent): void => {
    if (event.pointerId !== start?.pointerId) return;
    const deltaX = event.clientX - start.clientX;
    isDragging ||= Math.abs(deltaX) > Math.max(START_PX, Math.abs(event.clientY - start.clientY));
    if (isDragging) element.style.translate = `${deltaX * FOLLOW_SHARE}px`;
  };
  const end = (event: PointerEvent): void => {
    if (event.pointerId !== start?.pointerId) return;
    const deltaX = event.clientX - start.clientX;
    start = null;
    element.style.translate = '';
    if (isDragging && event.type !== 'pointercancel' && Math.abs(deltaX) >= TURN_PX)
      turn(deltaX < 0 ? 1 : -1);
    setTimeout(() => (isDragging = false));
  };
  // A mouse drag ends with a click on whatever lies under the pointer.
  const dropClick = (event: Event): void => {
    if (isDragging) event.stopPropagation();
  };

  element.dataset['sideSwipe'] = '';
  element.addEventListener('pointerdown', begin, options);
  element.addEventListener('pointermove', move, options);
  for (const type of ['pointerup', 'pointercancel', 'pointerleave'] as const)
    element.addEventListener(type, end, options);
  element.addEventListener('click', dropClick, { ...options, capture: true });
  return () => listening.abort();
}
