/*
 * Completes a questionnaire, a form section, an upload and a chat with keys alone, so a control
 * that can't be reached or operated by keyboard fails the test. The small helpers build on each
 * other: one tabs to a control, and the others then send a key, replace a text or pick from a
 * select. Keys go to whatever has the focus, so each helper first makes sure that it is on the
 * right control. The tests prepare their data through the backend or the sign-in and then work on
 * the visible page.
 */
import type { Locator, Page } from '@playwright/test';
import { graduateRecord } from '../local-backend/offers/sample-records';
import { input, section } from './apply-steps';
import { openDocument, picture, storedFiles } from './document-steps';
import { expect, test } from './fixture';
import { courseAt, offerUrl, Questionnaire, studentFor } from './questionnaire';
import { button } from './steps';

// After the sign-in, these tests use neither a tap nor `focus()`.

const MAX_TAB_PRESSES = 60;

/**
 * Presses Tab until the control has the focus, and not at all if it has it already. The limit
 * turns a focus trap or an unreachable control into a clear error instead of an endless loop.
 */
async function tabTo(control: Locator): Promise<void> {
  await expect(control).toBeVisible();
  await expect(control).toBeEnabled();
  for (let presses = 0; presses < MAX_TAB_PRESSES; presses++) {
    // `:focus-within` also holds when the focus is on an element inside the control, as with Ionic
    // components that wrap a native input.
    if (await control.evaluate((element) => element.matches(':focus-within'))) return;
    await control.page().keyboard.press('Tab');
  }
  throw new Error(`Tab does not reach ${control}`);
}

async function press(control: Locator, key = 'Enter'): Promise<void> {
  await tabTo(control);
  // Sent through the page's keyboard, because `press` on a locator would focus the element itself
  // and hide that Tab can't reach it.
  await control.page().keyboard.press(key);
}

async function type(field: Locator, text: string): Promise<void> {
  await tabTo(field);
  // Selects what is already in the field, so that typing replaces it instead of adding to it.
  await field.page().keyboard.press('ControlOrMeta+A');
  await field.page().keyboard.type(text);
}

/** Opens a select and takes the choice after the highlighted one. */
async function chooseNext(page: Page, select: Locator): Promise<void> {
  await press(select);
  // A locator is looked up anew on each use, so after the arrow key the same one stands for the
  // newly focused choice.
  const focused = page.locator('ion-select-modal ion-radio:focus');
  const highlighted = await focused.innerText();
  await page.keyboard.press('ArrowDown');
  // Waits for the focus to move; read too early, `next` would still be the old choice.
  await expect(focused).not.toHaveText(highlighted);
  const next = await focused.innerText();
  await page.keyboard.press('Enter');
  await expect(page.locator('ion-select-modal')).toHaveCount(0);
  await expect(select.locator('.select-text')).toHaveText(next);
}

test('a questionnaire is answered by keyboard', async ({ page, backend, signIn }) => {
  const student = await backend.addStudent(studentFor('Postgraduate'));
  await backend.saveQualifications(student.email, graduateRecord());
  await signIn(student);
  await page.goto(offerUrl(courseAt('I101', 'Postgraduate')));
  const form = new Questionnaire(page);
  // Waits for the question's heading to receive the focus, which shows that the new page is ready
  // and where tabbing starts. Without an action the answer already there is kept and only saved.
  const answer = async (question: string, action?: () => Promise<void>) => {
    await expect(page.getByRole('heading', { name: question })).toBeFocused();
    await action?.();
    await press(form.button('Save and next'));
  };

  await press(form.button('Get started'));
  // Arrow keys move within a radio group, and from the first choice ArrowUp wraps round to the
  // last.
  await answer('When would you like to start', () => press(page.getByRole('radio').first(), 'ArrowUp'));
  await answer('Which country issued');
  await answer('What is your highest qualification', () => press(form.button("Master's Degree"), 'Space'));
  await answer('How is your degree graded', () => press(form.button('Percentage')));
  await answer('overall percentage', () => type(page.getByRole('textbox'), '80'));
  await answer('Which English test');
  await answer('overall band', () => type(page.getByRole('textbox'), '7'));
  await answer('When did you take the test', () => chooseNext(page, page.locator('ion-select').first()));
  await form.sees('Great progress');
});

test('a section of the application is filled in by keyboard', async ({ page, backend, signIn }) => {
  await signIn(await backend.addStudent({ emailVerified: true }));
  await page.goto('/home/my-apply/apply-fill-in-application-form');
  await press(section(page, 'Employment'));
  await press(button(page, '+ Add position'));
  await type(input(page, 'organizationName'), 'Harbour Bank');
  await type(input(page, 'designation'), 'Teller');
  await type(input(page, 'country'), 'gha');
  await press(button(page, 'Ghana'));
  await chooseNext(page, page.locator('#fillIn-partTime-select ion-select'));
  await type(input(page, 'partTimeHours'), '4');

  await press(input(page, 'employmentStartDate'));
  const year = page.getByRole('slider', { name: /year/i });
  await tabTo(year);
  // The expected year is worked out from the current one, so the test doesn't depend on today's
  // date: 2026 becomes 2025.
  const lastYear = String(Number(await year.getAttribute('aria-valuetext')) - 1);
  // On a touch screen Ionic lowers the value with this key.
  await page.keyboard.press('ArrowDown');
  await expect(year).toHaveAttribute('aria-valuetext', lastYear);
  await press(button(page, 'Done'));
  await expect(input(page, 'employmentStartDate')).toHaveValue(new RegExp(`${lastYear}$`));
  // Closing the picker must return the focus to its field, or a keyboard user would lose her place
  // in the form.
  await expect(input(page, 'employmentStartDate')).toBeFocused();

  await press(button(page, 'Save and close'));
  await expect(button(page, 'Teller')).toBeVisible();
});

test('a document is uploaded by keyboard', async ({ page, signIn }) => {
  await signIn();
  await openDocument(page);
  const scan = await picture(page, 'scan.jpg', '#fff');
  await press(button(page, 'Get started'));
  // Listens before the key is pressed, as the event may fire at once. The system's file dialog is
  // outside the page, so the file is handed over through the event.
  const dialog = page.waitForEvent('filechooser');
  await press(button(page, 'Photo gallery'));
  await (await dialog).setFiles(scan);
  await press(button(page, 'Next'));
  await type(page.getByLabel('Add a note'), 'First year');
  await press(button(page, 'Confirm'));
  await expect(page.getByText('Document uploaded!')).toBeVisible();
  expect(await storedFiles(page)).toHaveLength(1);
});

test('a chat is started and a message is sent by keyboard', async ({ page, signIn }) => {
  await signIn();
  await page.goto('/home/p2p-chat');
  await press(button(page, 'Say Hello!').first());
  // Space is the key that toggles a checkbox; Enter, the default of `press`, doesn't do so for a
  // native one.
  await press(page.getByRole('checkbox').first(), 'Space');
  await press(page.getByRole('checkbox').last(), 'Space');
  await press(button(page, 'Proceed'));
  await type(page.getByRole('textbox', { name: 'Write a message' }), 'How did you find a room?');
  await press(button(page, 'Send'));
  // The second bubble, since the conversation opens with a greeting.
  await expect(page.locator('.bubble').nth(1)).toHaveText('How did you find a room?');
});
