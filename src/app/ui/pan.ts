/** The pointer's position, relative to where it went down. */
export interface Pan {
  /** In px, to the right. */
  deltaX: number;
  /** In px, downwards. */
  deltaY: number;
  /** In px per ms, over the last moments; zero if the pointer rested before its release. */
  velocityX: number;
}

interface PanListener {
  move(pan: Pan): void;
  /** The pointer was released after a move, or the browser took over for scrolling. */
  end(pan: Pan): void;
}

/** The time window for measuring the velocity. */
const VELOCITY_WINDOW_MS = 80;

/**
 * Tracks one finger or the mouse from its press on an element. The listeners bypass Angular, so a move triggers no
 * change detection. The element's `touch-action` decides which directions the browser keeps for scrolling. Returns a
 * function that stops tracking.
 */
export function followPan(element: HTMLElement, { move, end }: PanListener): () => void {
  const ended = new AbortController();
  let start: PointerEvent | null = null;
  let moving = false;
  let path: { time: number; x: number }[] = [];

  const panAt = ({ clientX, clientY, timeStamp }: PointerEvent, from: PointerEvent): Pan => {
    while (path[1] && path[1].time <= timeStamp - VELOCITY_WINDOW_MS) path.shift();
    const before = path[0] ?? { time: timeStamp, x: clientX };
    path.push({ time: timeStamp, x: clientX });
    return {
      deltaX: clientX - from.clientX,
      deltaY: clientY - from.clientY,
      velocityX: (clientX - before.x) / Math.max(timeStamp - before.time, 1),
    };
  };

  const on = (type: 'pointerdown' | 'pointermove' | 'pointerup' | 'pointercancel', listener: typeof down) =>
    element.addEventListener(type, listener, { signal: ended.signal });
  const down = (event: PointerEvent): void => {
    if (start || !event.isPrimary || event.button) return;
    start = event;
    moving = false;
    path = [{ time: event.timeStamp, x: event.clientX }];
    element.setPointerCapture(event.pointerId);
  };
  const moved = (event: PointerEvent): void => {
    if (event.pointerId !== start?.pointerId) return;
    moving = true;
    move(panAt(event, start));
  };
  const up = (event: PointerEvent): void => {
    if (event.pointerId !== start?.pointerId) return;
    const pan = panAt(event, start);
    start = null;
    if (moving) end(event.type === 'pointercancel' ? { ...pan, velocityX: 0 } : pan);
  };
  on('pointerdown', down);
  on('pointermove', moved);
  on('pointerup', up);
  on('pointercancel', up);
  return () => ended.abort();
}
