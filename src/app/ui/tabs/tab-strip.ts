import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  model,
  output,
  viewChildren,
} from '@angular/core';

export interface TabLabel {
  title: string;
  /** The id of the tab's button. */
  id?: string;
  /** The id of the element that the tab shows. */
  panelId?: string;
}

/** The index that a key moves to; undefined for keys that the strip leaves to the browser. */
function indexAfterKey(key: string, index: number, count: number): number | undefined {
  const targets: Record<string, number> = {
    ArrowRight: (index + 1) % count,
    ArrowLeft: (index + count - 1) % count,
    Home: 0,
    End: count - 1,
  };
  return targets[key];
}

/** A row of text tabs. Use it alone when the page draws the content itself, otherwise use `TabSlides`. */
@Component({
  selector: 'uvo-tab-strip',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    class: 'uvo-strip',
    role: 'tablist',
    '[attr.aria-label]': 'label()',
    '[class.pinned]': 'pinned()',
  },
  template: `
    @for (tab of tabs(); track $index) {
      <button
        #button
        type="button"
        role="tab"
        [attr.id]="tab.id"
        [attr.aria-controls]="tab.panelId"
        [attr.aria-selected]="$index === selected()"
        [tabindex]="$index === selected() || selected() < 0 ? 0 : -1"
        (click)="choose($index)"
        (keydown)="onKey($event, $index)"
      >
        {{ tab.title }}
      </button>
    }
  `,
  styles: `
    :host {
      position: relative;
      box-shadow: inset 0 -1px 0 var(--uvo-line);
    }
    /* Both variables are inherited from ion-content. */
    :host(.pinned) {
      position: sticky;
      top: calc(-1 * var(--padding-top, 0px));
      z-index: 2;
      background: var(--background, var(--uvo-page));
    }
    button:focus-visible {
      outline-offset: -3px;
    }
  `,
})
export class TabStrip {
  readonly tabs = input.required<readonly TabLabel[]>();
  /** Names the group for screen readers. */
  readonly label = input<string>();
  /** Stays under the header while the page scrolls. */
  readonly pinned = input(true);
  readonly selected = model(0);
  /** Every tap on a tab, also on the current one. */
  readonly tapped = output<number>();

  private readonly buttons = viewChildren<ElementRef<HTMLElement>>('button');

  constructor() {
    const strip = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      const button = this.buttons()[this.selected()]?.nativeElement;
      // Not scrollIntoView, which would also scroll the page to a strip below the fold.
      if (button) strip.scrollLeft = button.offsetLeft - (strip.clientWidth - button.offsetWidth) / 2;
    });
  }

  protected choose(index: number): void {
    this.selected.set(index);
    this.tapped.emit(index);
  }

  protected onKey(event: KeyboardEvent, from: number): void {
    const index = indexAfterKey(event.key, from, this.tabs().length);
    if (index === undefined) return;
    event.preventDefault();
    this.choose(index);
    this.buttons()[index]?.nativeElement.focus();
  }
}
