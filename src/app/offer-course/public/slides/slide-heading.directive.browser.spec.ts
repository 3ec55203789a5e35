/*
 * Checks that a slide heading gets the focus back when a loading overlay takes it after the
 * heading was drawn. The order matters: overlay opened, heading drawn and focused, focus taken by
 * the overlay, overlay hidden.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { provideIonicAngular } from '@ionic/angular/provide';
import { page } from 'vitest/browser';
import { SlideHeadingDirective } from './slide-heading.directive';

@Component({
  imports: [SlideHeadingDirective],
  template: `
    @if (isLoaded()) {
      <h1 appSlideHeading>Next question</h1>
    }
    <button type="button">Save and next</button>
  `,
})
class Slides {
  readonly isLoaded = signal(false);
}

it('focuses a heading that was drawn while the loading overlay was opening', async () => {
  TestBed.configureTestingModule({ providers: [provideIonicAngular()] });
  const fixture = TestBed.createComponent(Slides);
  await fixture.whenStable();
  await page.getByRole('button').click();
  const overlay = TestBed.inject(SharedOverlay);
  const element = await overlay.show();

  fixture.componentInstance.isLoaded.set(true);
  // Waits until the heading has the focus, so the overlay's own focus call below is certain to
  // come later.
  await expect.element(page.getByRole('heading')).toHaveFocus();
  // The last step of Ionic's `present`, which a slow phone takes after the heading's frame.
  element.focus();
  await overlay.hide();

  await expect.element(page.getByRole('heading')).toHaveFocus();
});
