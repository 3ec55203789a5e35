import type { Page } from '@playwright/test';
import { type Backend, expect, test } from './fixture';
import { Questionnaire } from './questionnaire';
import { button } from './steps';

/** One student's way through the app. Its steps only tap and type, and read the codes that the student is sent. */
export class Journey {
  protected readonly form: Questionnaire;
  /** Runs at the end of every station. */
  afterStation: () => Promise<void> = async () => undefined;

  constructor(
    protected readonly page: Page,
    protected readonly backend: Backend,
  ) {
    this.form = new Questionnaire(page);
  }

  station(name: string, steps: () => Promise<void>): Promise<void> {
    return test.step(name, async () => {
      await steps();
      await this.afterStation();
    });
  }

  tap(name: string | RegExp): Promise<void> {
    return button(this.page, name).click();
  }

  openTab(name: string): Promise<void> {
    return this.page.locator('ion-tab-button', { hasText: name }).click();
  }

  async openFromMenu(entry: string): Promise<void> {
    await this.tap('Menu');
    await button(this.page.locator('ion-menu'), new RegExp(`^${entry}`)).click();
  }

  /** From the home page into a new conversation, up to the ambassador's reply. */
  async askAnAmbassador(question: string): Promise<void> {
    const { page } = this;
    await page.getByRole('button', { name: 'Ask a student' }).click();
    await this.tap('Get Set Go!');
    await button(page, 'Say Hello!').first().click();
    await page.locator('[id="t&cPopUp-tapCheckBox"]').check();
    await page.locator('[id="t&cPopUp-univCheckBox"]').check();
    await this.tap('Proceed');
    await page.getByRole('textbox', { name: 'Write a message' }).fill(question);
    await this.tap('Send');
    await expect(page.locator('app-chat-screen .bubble')).toHaveText([/^Hey!/, question, /./]);
  }
}

/** Opens the app. The result counts later page loads: a reload would hide state that one area fails to hand on. */
export async function openApp(page: Page): Promise<() => number> {
  await page.goto('/');
  let reloads = 0;
  page.on('load', () => reloads++);
  return () => reloads;
}
