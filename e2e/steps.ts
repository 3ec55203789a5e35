import type { Locator, Page } from '@playwright/test';
import { type Backend, expect } from './fixture';

// Steps that the tests of several areas take.

export const button = (within: Page | Locator, name: string | RegExp): Locator =>
  within.getByRole('button', { name, exact: true });

/** Enters the code that was sent to the student's new phone number. */
export async function confirmCode(page: Page, backend: Backend, email: string): Promise<void> {
  await page.locator('#otp0').click();
  await page.keyboard.type(await backend.code(email));
  await button(page, 'Verify').click();
  await button(page, 'Done').click();
}

/** Until the menu has closed, it would take a press of Back. */
export async function openFromMenu(page: Page, entry: string): Promise<void> {
  await button(page, 'Menu').click();
  await button(page.locator('ion-menu'), entry).click();
  await expect(page.locator('ion-menu.show-menu')).toHaveCount(0);
}

/** From a page with the menu button to the welcome screen. */
export async function logOut(page: Page): Promise<void> {
  await button(page, 'Menu').click();
  await page.locator('ion-menu').getByRole('button', { name: 'log out' }).click();
  await button(page, 'Log out').click();
  await expect(page.getByLabel('Enter your email')).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
}

/** Until the offline page is gone: its URL changes before the transition, and nobody presses Back during that. */
export async function loseNetwork(page: Page): Promise<void> {
  await page.evaluate('window.device.goOffline()');
  await expect(page).toHaveURL(/no-connection$/);
  await page.evaluate('window.device.goOnline()');
  await expect(page.locator('app-no-connection')).toHaveCount(0);
}
