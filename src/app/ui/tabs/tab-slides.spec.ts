/*
 * Tests `TabSlides` through the DOM, in a host that binds `selected` both ways and draws one slide
 * for each name. `render` creates the host and returns helpers: `tab` and `drag` act on the page
 * as a student would, and `shown` waits for Angular before it reads the panels without `hidden`.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TabSlide, TabSlides } from './tab-slides';

@Component({
  imports: [TabSlide, TabSlides],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-tab-slides [(selected)]="selected">
      @for (name of names(); track name) {
        <uvo-tab-slide [label]="name">About {{ name }}</uvo-tab-slide>
      }
    </uvo-tab-slides>
  `,
})
class Host {
  readonly names = signal(['Fees', 'Dates', 'Visas']);
  readonly selected = signal(0);
}

async function render() {
  const fixture = TestBed.createComponent(Host);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  // Lists the text of each visible panel, so a second panel left visible fails the test too.
  const shown = async () => {
    await fixture.whenStable();
    return [...element.querySelectorAll('[role=tabpanel]:not([hidden])')].map((one) => one.textContent);
  };
  const tab = (index: number) => element.querySelectorAll<HTMLElement>('[role=tab]')[index];
  const drag = (deltaX: number, deltaY: number) => {
    const panel = element.querySelector('[role=tabpanel]:not([hidden])');
    // The events must bubble, because the listeners sit on the track around the panel. All three
    // have the default `pointerId` 0, so the move and the release match the press.
    const at = (type: string, clientX: number, clientY: number) =>
      panel?.dispatchEvent(new PointerEvent(type, { clientX, clientY, isPrimary: true, bubbles: true }));
    at('pointerdown', 0, 0);
    at('pointermove', deltaX, deltaY);
    at('pointerup', deltaX, deltaY);
  };
  return { host: fixture.componentInstance, shown, tab, drag };
}

describe('TabSlides', () => {
  it('shows the slide of a tapped tab, and wraps around with the arrow keys', async () => {
    const { shown, tab } = await render();
    tab(2)?.click();
    expect(await shown()).toEqual(['About Visas']);
    tab(2)?.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowRight' }));
    expect(await shown()).toEqual(['About Fees']);
    expect(tab(0)?.getAttribute('aria-selected')).toBe('true');
  });

  // At (-100, 10), 100 exceeds max(12, 10) and reaches 60, so the step is 1. At (100, 0) the step
  // leads to index -1, which has no slide. A drag of 30 passes 12 but not 60, and at (-100, 200)
  // 100 does not exceed 200.
  it.each([
    ['a swipe to the left', -100, 10, 'About Dates'],
    ['a swipe beyond the first slide', 100, 0, 'About Fees'],
    ['a short drag', -30, 0, 'About Fees'],
    ['a mostly vertical drag', -100, 200, 'About Fees'],
  ])('handles %s', async (_, deltaX, deltaY, expected) => {
    const { shown, drag } = await render();
    drag(deltaX, deltaY);
    expect(await shown()).toEqual([expected]);
  });

  it('falls back to the last slide when the current one is removed', async () => {
    const { host, shown } = await render();
    // `selected` stays 2 after the removal; only `index` is clamped, to min(2, 2 - 1) = 1.
    host.selected.set(2);
    host.names.set(['Fees', 'Dates']);
    expect(await shown()).toEqual(['About Dates']);
  });
});
