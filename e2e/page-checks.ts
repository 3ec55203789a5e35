import AxeBuilder from '@axe-core/playwright';
import type { JSHandle, Page } from '@playwright/test';
import { keyboardFaults } from './checks/keyboard-faults';
import { layoutFaults } from './checks/layout-faults';
import { type ScreenDom, screenDom } from './checks/screen-dom';
import { expect } from './fixture';

/** With both at once a long word is wider than the screen, so there it may break. */
const SIZES = [
  { name: '320 px', width: 320, height: 640, text: '100%', reachOnly: false },
  { name: '200 % text', width: 390, height: 844, text: '200%', reachOnly: false },
  { name: '320 px, 200 % text', width: 320, height: 640, text: '200%', reachOnly: true },
];

/**
 * Checks the screen in view, which is the topmost popup if one is open: with axe-core, on a narrow phone, with large
 * text, and by keyboard. Call it once the screen has its content. It moves the focus through every field.
 */
export async function checkScreen(page: Page, name: string): Promise<void> {
  expect.soft(await screenFaults(page), name).toEqual([]);
}

export async function screenFaults(page: Page): Promise<string[]> {
  const dom = await page.evaluateHandle(screenDom);
  await dom.evaluate(standStill);
  return [
    ...(await axeFaults(page)),
    ...(await unnamedFields(page)),
    ...(await sizeFaults(page, dom)),
    ...(await keyboardFaults(page, dom)).map((fault) => `keyboard: ${fault}`),
  ];
}

async function axeFaults(page: Page): Promise<string[]> {
  // Legacy mode needs no second browser page; it leaves out only the frames of other sites.
  const { violations } = await new AxeBuilder({ page }).setLegacyMode().analyze();
  return violations.map(({ id, nodes }) => `axe-core: ${id}: ${nodes.map(({ html }) => html).join(' ')}`);
}

/** axe-core can't see the native field inside an `ion-input`, so its rule for labels never reaches one. */
async function unnamedFields(page: Page): Promise<string[]> {
  const unnamed = (role: 'textbox' | 'searchbox' | 'spinbutton') => page.getByRole(role, { name: /^$/ });
  const fields = unnamed('textbox').or(unnamed('searchbox')).or(unnamed('spinbutton'));
  return fields.evaluateAll((all) => all.map(({ outerHTML }) => `field without a name: ${outerHTML}`));
}

async function sizeFaults(page: Page, dom: JSHandle<ScreenDom>): Promise<string[]> {
  const resize = async (size: { width: number; height: number } | null, text: string) => {
    // In this order, because Chromium evaluates a container query in rem again only when the container is resized.
    await page.evaluate((fontSize) => (document.documentElement.style.fontSize = fontSize), text);
    await dom.evaluate(standStill);
    if (size) await page.setViewportSize({ width: size.width, height: size.height });
    await dom.evaluate(standStill);
  };
  const usual = page.viewportSize();
  const faults: string[] = [];
  for (const size of SIZES) {
    await resize(size, size.text);
    faults.push(...(await dom.evaluate(layoutFaults, size.reachOnly)).map((one) => `${size.name}: ${one}`));
  }
  await resize(usual, '');
  return faults;
}

/** Runs in the browser. Waits for fonts and transitions, and for the components that react to a new size. */
async function standStill(dom: ScreenDom): Promise<void> {
  const isMoving = ({ playState, effect }: Animation) =>
    playState === 'running' && effect?.getComputedTiming().endTime !== Infinity;
  await document.fonts.ready;
  for (let stillFrames = 0; stillFrames < 3; stillFrames++) {
    await dom.nextFrame();
    if (document.getAnimations().some(isMoving)) stillFrames = 0;
  }
}
