/*
 * Gives each phone test its own backend, a server that plays the internet in front of it, a
 * browser that finds every host there, and a phone tied to the page. Each fixture builds on the
 * one before, and Playwright takes them down in reverse, so the browser is closed before the
 * servers.
 */
import { test as base, expect, type Page } from '@playwright/test';
import type { FastifyInstance } from 'fastify';
import { createBackend } from '../../local-backend/server';
import { EnvironmentKeys } from '../../src/environments/environment-keys';
import { signInAs } from '../fixture';
import { injectedScript } from './injected-script';
import { Internet } from './internet';
import { capacitorPlugins } from './native-sources';
import { Phone } from './phone';

/**
 * Read once when the module loads. The injected script and the phone share it, so the page is
 * offered the same methods that its calls are checked against.
 */
const plugins = capacitorPlugins();

interface Fixtures {
  backend: FastifyInstance;
  internet: Internet;
  phone: Phone;
}

export const test = base.extend<Fixtures>({
  // Not closed here, because `internet.close()` does that.
  backend: async ({}, use) => use(await createBackend({ keys: EnvironmentKeys.prod })),

  internet: async ({ backend }, use) => {
    const internet = new Internet(backend, injectedScript(plugins));
    await use(internet);
    await internet.close();
  },

  // A browser for each test, because the server's port is one of its arguments.
  context: async ({ playwright, launchOptions, internet }, use) => {
    const resolveAll = `--host-resolver-rules=MAP * 127.0.0.1:${await internet.listen()}`;
    const args = [...(launchOptions.args ?? []), resolveAll, '--no-proxy-server'];
    const browser = await playwright.chromium.launch({ ...launchOptions, args });
    await use(await browser.newContext());
    await browser.close();
  },

  phone: [
    async ({ page, internet }, use) => {
      const phone = new Phone(page, plugins, internet);
      // Must come before the first navigation, since the injected script calls the functions that
      // this exposes.
      await phone.connect();
      page.on('pageerror', (error) => phone.faults.push(error.message));
      page.on('console', (message) => {
        if (message.type() === 'error') phone.faults.push(`${message.text()} at ${message.location().url}`);
      });
      await use(phone);
      // Runs after the test's body, and also for a test that never asks for `phone`, because the
      // fixture is automatic.
      expect(phone.faults).toEqual([]);
    },
    { auto: true },
  ],
});

/** As the sample student. Each test has a backend of its own. */
export async function signIn(page: Page): Promise<void> {
  await signInAs(page, 'amara@example.com', 'Horizon-26');
  await expect(page).toHaveURL(/\/home\/discover$/);
}
