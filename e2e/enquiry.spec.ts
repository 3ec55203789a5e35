import type { Page } from '@playwright/test';
import type { EnquirySubmission } from '../src/wire/enquiry';
import { choose, fillIn, fillInAllButPhone } from './enquiry-steps';
import { type Backend, expect, test } from './fixture';
import { hold } from './hold';
import { onAndroid, pressBack } from './on-android';
import { checkScreen } from './page-checks';
import { studentFor } from './questionnaire';
import { button, confirmCode, openFromMenu } from './steps';

const SUBMIT = 'enquiry/submit-form';
/** The next steps depend on this, and the app's two sources for it agree only once a qualification country is stored. */
const WITHOUT_TIVREL = { oipEnabledCountry: [] };

const submitted = async (backend: Backend) =>
  (await backend.requests(SUBMIT)).map(({ body }) => (body as EnquirySubmission).enquiry);

const openForm = (page: Page) => openFromMenu(page, 'Speak to a counsellor');

test('an enquiry from the menu is checked, confirmed by a code and sent once', async ({
  page,
  signIn,
  backend,
}) => {
  const { email } = await signIn(await backend.addStudent({ emailVerified: true, flags: WITHOUT_TIVREL }));
  await openForm(page);
  await button(page, 'Continue').click();
  await expect(page.getByText('Please enter a valid mobile number')).toBeVisible();
  const mobile = await fillIn(page);
  await button(page, 'Continue').dblclick();
  await confirmCode(page, backend, email);

  await expect(page.getByRole('heading', { name: 'Thank you for your enquiry!' })).toBeVisible();
  await expect(button(page, 'Upload Documents')).toBeVisible();
  await checkScreen(page, 'the thanks');
  expect(await submitted(backend)).toMatchObject([
    {
      student: {
        studentBaseInfo: { lastName: 'Okafor', primaryEmail: email, primaryMobileNumber: `+234 ${mobile}` },
        studentAdditionalInfo: { primaryFinancialSource: 'Savings', modeOfCounselling: 'Online' },
      },
      businessProcessMessage: {
        messageBody: {
          iWouldLikeToStudyIn: 'CA',
          studyPlanDate: '2027',
          howDidYouHear: '20',
          contactMeBy: 'UVO010',
        },
      },
    },
  ]);
  await button(page, 'Close').click();
  await expect(page).toHaveURL(/home\/discover$/);

  await openForm(page);
  await expect(page.getByText('Verified', { exact: true })).toBeVisible();
  await button(page, 'In person').click();
  await page.getByLabel('Mobile number').fill('8099999999');
  await button(page, 'Continue').click();
  await button(page, 'No').click();
  await expect(page.getByLabel('Mobile number')).toHaveValue(mobile);
  await backend.stub({ path: SUBMIT, body: { message: 'Try again later' } });
  await button(page, 'Continue').click();
  await expect(page.getByText('Try again later')).toBeVisible();
  await choose(page, 'studyPlanDate', '2028');
  await button(page, 'Continue').click();
  await expect(page).toHaveURL(/enquire-thankyou/);
  expect((await submitted(backend)).at(-1)?.businessProcessMessage.messageBody).toMatchObject({
    studyPlanDate: '2028',
    counsellingMode: 'In person',
  });
});

test('a student without an enquiry reaches the chat through the form', async ({ page, signIn, backend }) => {
  const { email } = await signIn(
    await backend.addStudent({ emailVerified: true, flags: { hasOrlixAppLead: 'N' } }),
  );
  await expect(page.getByRole('button', { name: 'Speak to a counsellor' })).toBeAttached();
  await page.getByRole('button', { name: 'Ask a student' }).click();
  await button(page, 'Take the First Step!').click();
  await expect(page.getByText('Tell Us About Yourself')).toBeVisible();
  await fillIn(page);
  await button(page, 'Continue').click();
  await confirmCode(page, backend, email);
  await expect(page.getByRole('heading', { name: "Hooray! You're all set now!" })).toBeVisible();
  await expect(page).toHaveURL(/p2p-chat\?btnType=frmQuickLink$/, { timeout: 20_000 });
  await expect(page.locator('app-ambassador-card').first()).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/home\/discover$/);
});

/** Opens the form as a page of another area does: its name in local storage, its course as navigation state. */
async function openWith(page: Page, stored: Record<string, string>, state: object): Promise<void> {
  await page.evaluate(
    ({ stored, state }) => {
      Object.assign(localStorage, stored);
      history.pushState(state, '', '/enquire-form');
      dispatchEvent(new PopStateEvent('popstate', { state }));
    },
    { stored, state: { ...state, navigationId: 1000 } },
  );
}

const course = {
  uvo_course_id: 'C1001',
  opportunity_id: 'O1001',
  uvo_provider_id: 'I101',
  list_id: '',
  list_type_id: '',
  activity_name: 'false',
  isAdvertiserFlag: 'false',
  courseName: 'MSc Data Science',
  institutionName: 'Northmere University',
};

for (const { source, from, shortlisted, next, leadsTo } of [
  {
    source: 'course_apply_with_uvo',
    from: '/home/course/C1001/O1001',
    shortlisted: ['C1001'],
    next: 'Discover courses',
    leadsTo: /course-list/,
  },
  {
    source: 'institution_profile_apply_with_uvo',
    from: '/home/institution/I101',
    shortlisted: [],
    next: 'Discover courses',
    leadsTo: /search-results\/I101\/Northmere%20University\/institutionCourses/,
  },
  {
    source: 'scholarship',
    from: '/home/scholarship',
    shortlisted: [],
    next: 'Browse scholarships',
    leadsTo: /search-results\/allData\/Timberlow\/scholarship/,
  },
  {
    source: 'oip_failure',
    from: '/home/discover',
    shortlisted: [],
    next: 'Discover courses',
    leadsTo: /course-list/,
  },
]) {
  test(`an enquiry from ${source} carries its course and ends on its own next steps`, async ({
    page,
    signIn,
    backend,
  }) => {
    const student = await backend.addStudent({
      emailVerified: true,
      flags: { ...WITHOUT_TIVREL, hasOrlixAppLead: 'N' },
    });
    await signIn(student);
    await expect(page.getByRole('button', { name: 'Speak to a counsellor' })).toBeAttached();
    await page.goto(from);
    await expect(page.locator('#opening')).toHaveCount(0);
    const ids = {
      student_uuid: student.id,
      email: student.email,
      device_uuid: 'phone',
      cognito_uuid: student.identities[0],
    };
    await openWith(page, { fromPageName: source, schlorshipUniversity: 'Timberlow' }, { ...ids, ...course });
    await fillIn(page);
    await button(page, 'Continue').click();
    await confirmCode(page, backend, student.email);
    await button(page, next).click();

    await expect(page).toHaveURL(leadsTo);
    expect(await submitted(backend)).toMatchObject([
      {
        businessProcessMessage: {
          messageBody: { courseName: course.courseName, institutionInfo: course.institutionName },
        },
      },
    ]);
    expect((await submitted(backend))[0]?.businessProcessMessage.messageBody).not.toHaveProperty(
      'marketingAdvertiser',
    );
    const saved = (await backend.requests('user/shortlist')).map(({ body }) => body);
    const { courseName, institutionName } = course;
    expect(saved).toMatchObject(
      shortlisted.map((id) => ({
        uvo_course_id: id,
        activity_name: 'SHORTLIST',
        courseName,
        institutionName,
      })),
    );
  });
}

test('a form that waited for another and was left meanwhile doesn’t cover the page in view', async ({
  page,
  signIn,
  backend,
}) => {
  await onAndroid(page);
  await signIn(await backend.addStudent({ ...studentFor('Postgraduate'), phoneVerified: true }));
  await openForm(page);
  await fillInAllButPhone(page);
  const response = await hold(page, /submit-form$/);
  await button(page, 'Continue').click();
  await response.sent;
  await pressBack(page);
  await openForm(page);
  await expect(page.getByText('Your last answers are still being sent')).toBeVisible();
  await pressBack(page);
  const form = await hold(page, /enquiry\/show-form/);
  await response.release();
  await form.sent;
  await expect(page.getByText('Your enquiry was sent.')).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await form.release();
});

test.describe('with a backend that refuses', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('an enquiry that fails after the student has left says so in words', async ({
    page,
    signIn,
    backend,
  }) => {
    await onAndroid(page);
    await signIn(await backend.addStudent({ ...studentFor('Postgraduate'), phoneVerified: true }));
    await backend.stub({ path: SUBMIT, status: 500 });
    await openForm(page);
    await fillInAllButPhone(page);
    const response = await hold(page, /submit-form$/);
    await button(page, 'Continue').click();
    await response.sent;
    await pressBack(page);
    await expect(page).toHaveURL(/discover$/);
    await response.release();
    await expect(page.getByText('Your enquiry wasn’t sent. Please try again.')).toBeVisible();
    await openForm(page);
    await expect(page.getByLabel('Last name')).toHaveValue('Okafor');
  });
});

test('a form that is opened while the last one is being sent waits, and starts from what was sent', async ({
  page,
  signIn,
  backend,
}) => {
  await onAndroid(page);
  const { email } = await signIn(await backend.addStudent({ emailVerified: true }));
  await openForm(page);
  const mobile = await fillIn(page);
  await pressBack(page);
  await openForm(page);
  await expect(page.getByLabel('Last name')).toHaveValue('Okafor');
  await expect(page.getByLabel('Mobile number')).toHaveValue(mobile);

  const response = await hold(page, /submit-form$/);
  await button(page, 'Continue').click();
  await confirmCode(page, backend, email);
  await response.sent;
  await pressBack(page);
  await openForm(page);
  await expect(page.getByText('Speak to a counsellor (it’s free!)')).toBeVisible();
  await expect(page.getByLabel('Last name')).toHaveCount(0);
  await response.release();
  await expect(page.getByText('Your enquiry was sent.')).toBeVisible();
  await expect(page.getByLabel('Last name')).toHaveValue('Okafor');
  await expect(button(page, 'Online')).toHaveAttribute('aria-pressed', 'false');
  expect(await submitted(backend)).toHaveLength(1);
});
