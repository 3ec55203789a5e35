/*
 * Plants one specimen of each kind of fault on a working page and expects screenFaults to report
 * them all, so that a check which has stopped noticing anything is itself noticed.
 */
import { expect, test } from './fixture';
import { screenFaults } from './page-checks';
import { openSettled, skipPreloading } from './page-walk';

/**
 * The sizes are tuned to the checks: 340 px fits a screen of 390 px but not one of 320 px.
 */
const BROKEN_MARKUP = `
  <p style="width: 340px; text-align: end">Wide</p>
  <p style="height: 24px; overflow: hidden">Clipped</p>
  <p style="height: 16px">Upper</p><p>Lower</p>
  <p style="width: 150px">Scholarships</p>
  <p id="tappable">Mouse only</p>
  <button style="outline: none">Ringless</button>
  <button style="position: fixed; left: -500px">Away</button>
  <img src="assets/logo.svg" width="20">
  <ion-input></ion-input>
  <button id="trap">Trap</button>`;

test('the checks of a screen find each kind of fault', async ({ page }) => {
  await skipPreloading(page);
  await openSettled(page, '/forget-password');
  // At the usual 16 px this is 240 px; with 200 % text it is 480 px, most of a screen 640 px high.
  await page.addStyleTag({ content: 'ion-header { min-height: 15rem }' });
  await page.locator('ion-content').evaluate((content, markup) => {
    content.insertAdjacentHTML('beforeend', markup);
    content.querySelector('#tappable')?.addEventListener('click', () => undefined);
    // Cancelling keydown stops Tab from moving on.
    content.querySelector('#trap')?.addEventListener('keydown', (event) => event.preventDefault());
  }, BROKEN_MARKUP);

  const faults = (await screenFaults(page)).join('\n');
  // The faults are joined by line breaks, so ^ needs the m flag.
  for (const fault of [
    /^320 px: cut off: .*"Wide"/m,
    /^320 px: wider than the screen/m,
    /^200 % text: cut off: .*"Clipped"/m,
    /^200 % text: overlaps .*"Upper": .*"Lower"/m,
    /^200 % text: "Scholarships" is broken/m,
    /^320 px, 200 % text: only \d+ px are left/m,
    /^keyboard: not reached by Tab: .*"Mouse only"/m,
    /^keyboard: no focus ring: .*"Ringless"/m,
    /^keyboard: the focus is out of sight: .*"Away"/m,
    /^keyboard: the focus is trapped: .*"Trap"/m,
    /^axe-core: image-alt/m,
    /^field without a name: <input/m,
  ])
    expect.soft(faults).toMatch(fault);
});
