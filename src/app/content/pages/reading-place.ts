import type { IonContent } from '@ionic/angular/ion-content';

/** This much of a widget stays in view, since it loads only when it is seen. */
const MIN_IN_VIEW_PX = 160;
const STUDENT_INPUT = ['pointerdown', 'wheel', 'keydown', 'click'];

interface Place {
  index: number;
  topPx: number;
}

/** By the page's path. Ionic closes a course when a page with the tab bar opens. */
const places = new Map<string, Place>();

/**
 * Brings a student who returns to a page back to the widget that they were reading. The scroll offset would not do:
 * the widgets are created anew, as placeholders of another height.
 */
export class ReadingPlace {
  private holding = new AbortController();

  constructor(
    private readonly page: HTMLElement,
    private readonly list: () => HTMLElement,
    private readonly path: string,
  ) {}

  remember(): void {
    this.release();
    const boxes = [...this.list().children].map((widget) => widget.getBoundingClientRect());
    const index = boxes.findIndex(({ bottom }) => bottom > MIN_IN_VIEW_PX);
    const box = boxes[index];
    if (box) places.set(this.path, { index, topPx: box.top });
  }

  /** Keeps the widget in its place while the page fills, until the student takes over. A new visit begins at the top. */
  async restore(content: IonContent, isReturn: boolean): Promise<void> {
    const place = places.get(this.path);
    // Only once: behind a course, a page isn't left, and keeps its place by itself.
    places.delete(this.path);
    if (!isReturn) return content.scrollToTop();
    if (!place) return;
    const scroller = await content.getScrollElement();
    this.release();
    const sizes = new ResizeObserver(() => {
      const box = this.list().children[place.index]?.getBoundingClientRect();
      if (box?.height) scroller.scrollTop += box.top - Math.max(place.topPx, MIN_IN_VIEW_PX - box.height);
    });
    sizes.observe(this.list());
    const { signal } = this.holding;
    signal.addEventListener('abort', () => sizes.disconnect());
    for (const type of STUDENT_INPUT)
      this.page.addEventListener(type, () => this.release(), { capture: true, passive: true, signal });
  }

  release(): void {
    this.holding.abort();
    this.holding = new AbortController();
  }
}
