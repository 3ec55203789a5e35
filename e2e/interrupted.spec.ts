import { choose, fillInLead, fillInPersonalDetails, input, openLead, section, SECTIONS } from './apply-steps';
import { expect, test } from './fixture';
import { fillInAllButPhone } from './enquiry-steps';
import { type Flow, type Interruption, interruptions } from './interruptions';
import { onAndroid } from './on-android';
import { studentFor } from './questionnaire';
import { button, openFromMenu } from './steps';

// What a student types and sends, interrupted in the ways that happen on a phone: the backend must end up with it
// once, and the student must know. Each flow is tried with the interruptions that have broken it, and the likeliest
// others.

const flows: Record<string, [Flow, Interruption[]]> = {
  'an enquiry': [
    {
      student: { ...studentFor('Postgraduate'), phoneVerified: true },
      open: ({ page }) => openFromMenu(page, 'Speak to a counsellor'),
      fillIn: async ({ page }) => {
        await fillInAllButPhone(page);
        await page.getByLabel('Last name').fill('Okafor-Bello');
      },
      field: [(page) => page.getByLabel('Last name'), 'Okafor-Bello'],
      send: (page) => button(page, 'Continue'),
      done: (page) => page.getByRole('heading', { name: 'Thank you for your enquiry!' }),
      doneElsewhere: (page) => page.locator('ion-toast', { hasText: 'Your enquiry was sent' }),
      path: 'enquiry/submit-form',
    },
    [
      'an optional update',
      'a lost network',
      'Android’s Back',
      'a tapped message',
      'a double tap',
      'a failed request',
      'Back during the check',
      'Back before the response',
      'a new visit during the check',
    ],
  ],
  'a new name': [
    {
      open: ({ page }) => openFromMenu(page, 'Account settings'),
      fillIn: ({ page }) => page.getByLabel('First Name').fill('Ngozi'),
      field: [(page) => page.getByLabel('First Name'), 'Ngozi'],
      send: (page) => button(page, 'SAVE'),
      done: (page) => page.locator('ion-toast', { hasText: 'Your profile has been updated' }),
      doneElsewhere: (page) => page.locator('ion-toast', { hasText: 'Your profile has been updated' }),
      path: 'user-profile/update-detail',
    },
    [
      'Android’s Back',
      'a failed request',
      'a lost response',
      'Back during the check',
      'a newer answer during the check',
      'a sign-out during the check',
      'a sign-out before the response',
    ],
  ],
  'a section of the application': [
    {
      student: { ...studentFor('Postgraduate'), phoneVerified: true },
      open: async ({ page }) => {
        await page.evaluate(`window.device.open('${SECTIONS}')`);
        await section(page, 'Personal Details').click();
      },
      fillIn: async ({ page }) => {
        await fillInPersonalDetails(page);
        await choose(page, 'fillIn-primaryFinancialSource-select', 'Savings');
        await input(page, 'lastName').fill('Okafor-Bello');
      },
      field: [(page) => input(page, 'lastName'), 'Okafor-Bello'],
      send: (page) => button(page, 'Save and close'),
      done: (page) => section(page, 'Personal Details').filter({ hasText: '100%' }),
      doneElsewhere: (page) => page.locator('ion-toast', { hasText: '“Personal Details” is saved' }),
      path: 'sams-application/submit-form',
    },
    [
      'another tab',
      'Android’s Back',
      'a tapped message',
      'Back before the response',
      'a newer answer during the check',
    ],
  ],
  'the start of an application': [
    {
      student: { ...studentFor('Postgraduate'), phoneVerified: true },
      open: ({ page }) => openLead(page),
      fillIn: async ({ page }) => {
        await fillInLead(page);
        await page.getByLabel('Last name').fill('Okafor-Bello');
      },
      field: [(page) => page.getByLabel('Last name'), 'Okafor-Bello'],
      send: (page) => button(page, 'Confirm and submit'),
      done: (page) => page.getByText('Thank you for taking the first step'),
      doneElsewhere: (page) =>
        page.locator('ion-toast', { hasText: 'Your application for MSc Data Science' }),
      path: 'sams-application/submit-form',
    },
    [
      'another tab',
      'Android’s Back',
      'a tapped message',
      'Back during the check',
      'Back before the response',
      'a new visit during the check',
      'a sign-out before the response',
    ],
  ],
};

/** After these the student sends the form again. Saving the same name twice is no fault. */
const SENT_AGAIN: Interruption[] = ['a failed request', 'a lost response', 'a newer answer during the check'];

test.use({ expectedErrors: [/status of (401|500)|net::ERR_FAILED/] });

for (const [name, [flow, tried]] of Object.entries(flows))
  for (const interruption of tried)
    test(`${name} arrives once, despite ${interruption}`, async ({ page, backend, signIn }) => {
      await onAndroid(page);
      const { email } = await signIn(await backend.addStudent(flow.student));
      const visit = { page, backend, email };
      await flow.open(visit);
      await flow.fillIn(visit);
      await interruptions[interruption](visit, flow);
      const sent = await backend.requests(flow.path);
      expect(sent).toHaveLength(SENT_AGAIN.includes(interruption) ? 2 : 1);
    });
