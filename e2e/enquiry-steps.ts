import type { Page } from '@playwright/test';
import { randomInt } from 'node:crypto';
import { expect } from './fixture';
import { button } from './steps';

export async function choose(page: Page, field: string, option: string): Promise<void> {
  await page.locator(`#${field}-select ion-select`).click();
  await page.getByRole('radio', { name: option }).click();
  await expect(page.locator('ion-select-modal')).toHaveCount(0);
}

/** All that a student with a verified phone number has to fill in. */
export async function fillInAllButPhone(page: Page): Promise<void> {
  await page.getByLabel('Last name').fill('Okafor');
  await choose(page, 'preferredCountryCode', 'Canada');
  await choose(page, 'studyPlanDate', '2027');
  await choose(page, 'preferredStudyLevel', 'Postgraduate');
  await choose(page, 'primaryFinancialSource', 'Savings');
  await button(page, 'Online').click();
}

/** Resolves to the phone number, which is new each time: the user pool limits the codes that one number gets. */
export async function fillIn(page: Page): Promise<string> {
  const mobile = `80${randomInt(10_000_000, 90_000_000)}`;
  await page.getByLabel('Mobile number').fill(mobile);
  await fillInAllButPhone(page);
  return mobile;
}
