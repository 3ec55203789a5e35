import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChildren,
  DestroyRef,
  ElementRef,
  forwardRef,
  inject,
  input,
  linkedSignal,
  model,
  output,
  type Signal,
  viewChild,
} from '@angular/core';
import { onSideSwipe } from './side-swipe';
import { type TabLabel, TabStrip } from './tab-strip';

let nextSlideId = 0;

/**
 * A tab strip with one slide for each `<uvo-tab-slide>` child. A tap, an arrow key or a swipe changes the slide. The
 * others stay in the DOM, hidden, so they keep their state and the page is as high as the current one.
 */
@Component({
  selector: 'uvo-tab-slides',
  imports: [TabStrip],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (tabs().length) {
      <uvo-tab-strip
        [attr.id]="stripId()"
        [tabs]="tabs()"
        [label]="label()"
        [pinned]="pinned()"
        [style.display]="showsStrip() ? null : 'none'"
        [selected]="index()"
        (selectedChange)="show($event)"
        (tapped)="tapped.emit($event)"
      />
    }
    <ng-content select="[uvoAboveSlides]" />
    <div class="frame">
      <div #track class="track" [style.--uvo-slide-from]="direction() * 48 + 'px'"><ng-content /></div>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
    }
    uvo-tab-strip {
      flex: none;
    }
    .frame {
      flex: 1;
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      overflow-x: clip;
    }
    .track {
      touch-action: pan-y pinch-zoom;
    }
  `,
})
export class TabSlides {
  /** Names the tabs for screen readers. */
  readonly label = input<string>();
  readonly pinned = input(true);
  readonly stripId = input<string>();
  readonly showsStrip = input(true);
  readonly swipeable = input(true);
  /** `selectedChange` reports changes by the student only. */
  readonly selected = model(0);
  /** Every tap on a tab, also on the current one. */
  readonly tapped = output<number>();
  /** The index that a swipe has led to. */
  readonly swiped = output<number>();

  private readonly slides: Signal<readonly TabSlide[]> = contentChildren(forwardRef(() => TabSlide));
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly tabs = computed(() => this.slides().map((slide) => slide.tab()));
  /** Stays within the slides when some of them go. */
  protected readonly index = computed(() => Math.max(0, Math.min(this.selected(), this.slides().length - 1)));
  protected readonly direction = linkedSignal<number, number>({
    source: this.selected,
    computation: (index, previous) => Math.sign(index - (previous?.source ?? index)),
  });
  readonly current = computed(() => this.slides()[this.index()]);

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() =>
      destroyRef.onDestroy(onSideSwipe(this.track().nativeElement, (step) => this.swipe(step))),
    );
  }

  protected show(index: number): void {
    // With the strip pinned, the new slide would otherwise open somewhere in its middle.
    const stripTop = this.host.firstElementChild?.getBoundingClientRect().top ?? 0;
    if (stripTop > this.host.getBoundingClientRect().top + 1) this.host.scrollIntoView({ block: 'start' });
    this.selected.set(index);
  }

  private swipe(step: number): void {
    const index = this.index() + step;
    if (!this.swipeable() || !this.slides()[index]) return;
    this.show(index);
    this.swiped.emit(index);
  }
}

/** One slide of `TabSlides`. For content that should load late, wrap it in `@defer (when slide.isCurrent())`. */
@Component({
  selector: 'uvo-tab-slide',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    role: 'tabpanel',
    '[id]': 'panelId',
    '[attr.aria-labelledby]': 'tab().id',
    '[hidden]': '!isCurrent()',
  },
  template: '<ng-content />',
  styles: `
    :host(:not([hidden])) {
      display: block;
      animation: slide-in var(--uvo-time-move) var(--uvo-ease);
    }
    @keyframes slide-in {
      from {
        translate: var(--uvo-slide-from);
      }
    }
  `,
})
export class TabSlide {
  /** The text of the tab. */
  readonly label = input('');
  /** The id of the tab's button. */
  readonly tabId = input<string>();

  private readonly slides = inject(TabSlides);
  protected readonly panelId = `uvo-tab-slide-${nextSlideId++}`;

  readonly isCurrent: Signal<boolean> = computed(() => this.slides.current() === this);
  readonly tab: Signal<TabLabel> = computed(() => ({
    title: this.label(),
    id: this.tabId() ?? `${this.panelId}-tab`,
    panelId: this.panelId,
  }));
}
