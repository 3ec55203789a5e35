import type { Page } from '@playwright/test';
import { randomInt } from 'node:crypto';
import { expect } from './fixture';
import { button } from './steps';

export const input = (page: Page, name: string) => page.locator(`#fillIn-${name}-input input`);
export const section = (page: Page, name: string) => button(page, new RegExp(`^${name}`));
export const save = (page: Page) => button(page, 'Save and close').click();
/** The user pool limits the codes that it sends to one number. */
export const newNumber = () => `80${randomInt(10_000_000, 100_000_000)}`;

/** Two pages are visible while one slides in. */
export async function back(page: Page): Promise<void> {
  await expect(button(page, 'Back')).toHaveCount(1);
  await button(page, 'Back').click();
}

export async function choose(page: Page, id: string, option: string | RegExp): Promise<void> {
  await page.locator(`#${id} ion-select`).click();
  await page.getByRole('radio', { name: option, exact: true }).click();
  await expect(page.locator('ion-select-modal')).toHaveCount(0);
}

export async function search(page: Page, name: string, text: string, option: string): Promise<void> {
  await input(page, name).fill(text);
  await button(page, option).click();
}

export async function pickLatestDate(page: Page, name: string): Promise<void> {
  await input(page, name).click();
  await button(page, 'Done').click();
  await expect(page.locator('app-date-picker')).toHaveCount(0);
}

export const SECTIONS = '/home/my-apply/apply-fill-in-application-form';

/** From any page to the personal details of an application for a course. */
export async function openLead(page: Page): Promise<void> {
  await page.evaluate("window.device.open('/home/nba-form?courseId=C1001&opportunity_id=O1001')");
  await choose(page, 'selectIntake-C1001', /May/);
  await button(page, 'Next').click();
}

/** All that a student with a verified phone number has to fill in. */
export async function fillInLead(page: Page): Promise<void> {
  await choose(page, 'personalDetails-primaryFinancialSource-select', 'Savings');
  await choose(page, 'personalDetails-modeOfCounselling-select', 'Online');
}

export async function fillPersonalDetails(page: Page): Promise<void> {
  await section(page, 'Personal Details').click();
  await fillInPersonalDetails(page);
}

export async function fillInPersonalDetails(page: Page): Promise<void> {
  await choose(page, 'fillIn-title-select', 'Ms');
  await pickLatestDate(page, 'dateOfBirth');
  await search(page, 'nationalityCode', 'nig', 'Nigeria');
}

export async function addPosition(page: Page, title: string): Promise<void> {
  await button(page, '+ Add position').click();
  await input(page, 'organizationName').fill('Harbour Bank');
  await input(page, 'designation').fill(title);
  await search(page, 'country', 'gha', 'Ghana');
  await choose(page, 'fillIn-partTime-select', 'Yes');
  await input(page, 'partTimeHours').fill('4');
  await pickLatestDate(page, 'employmentStartDate');
}
