import type { Page } from '@playwright/test';
import type { Course } from '../local-backend/courses/catalogue';
import { graduateRecord } from '../local-backend/offers/sample-records';
import type { OipQualificationRecord } from '../src/wire/qualifications';
import { reported } from './click-stream';
import { type Backend, expect, test as base } from './fixture';
import { hold } from './hold';
import { push, tell } from './message-steps';
import { onAndroid, pressBack } from './on-android';
import { checkScreen } from './page-checks';
import { courseAt, offerUrl, Questionnaire, savesOf, SHOW_FORM, studentFor, SUBMIT } from './questionnaire';

const MASTERS = courseAt('I101', 'Postgraduate');
const BACHELORS = courseAt('I101', 'Undergraduate');
const WENT_WRONG = /experiencing some technical issues/;
const REFUSED = /you haven’t met the initial entry criteria/;

type Open = (course: Course, status?: string, record?: OipQualificationRecord) => Promise<string>;

const test = base.extend<{ form: Questionnaire; open: Open }>({
  form: ({ page }, use) => use(new Questionnaire(page)),
  /** Signs a new student in and opens the check, without a status from the course's page. Gives the e-mail address. */
  open: ({ page, backend, signIn }, use) =>
    use(async (course, status, record) => {
      const student = await backend.addStudent(studentFor(course.level));
      if (record) await backend.saveQualifications(student.email, record);
      await signIn(student);
      await page.goto(
        status ? offerUrl(course, status) : `/home/course/${course.id}/${course.availabilityId}`,
      );
      if (!status) await mainAction(page, 'Check if I can get in').click();
      return student.email;
    }),
});
test.use({ expectedErrors: [/status of 500|ERR_INTERNET_DISCONNECTED/] });
test.describe.configure({ timeout: 150_000 });

const lastRecord = async (backend: Backend) =>
  (await savesOf(backend, 'SINGLE_FIELD_SAVE')).at(-1)?.request_body;

/** The course page's own button. Those of its start dates bring their intake with them. */
const mainAction = (page: Page, name: string) => page.getByRole('contentinfo').getByRole('button', { name });

test('a postgraduate gets an offer, with a changed phone number', async ({ page, backend, form, open }) => {
  const email = await open(MASTERS);
  await form.preQuestions();
  await form.choose('What is your highest qualification', "Bachelor's Degree");
  await form.choose('How is your degree graded', 'Percentage');
  await form.type('overall percentage', '72.35');
  await form.choose('Which English test', 'IELTS');
  await form.type('overall band', '7');
  await form.date('When did you take the test', '03', '2025');
  await form.sees('Great progress');
  await checkScreen(page, 'the interim result');
  await form.button('CONTINUE').click();

  await form.search('Where did you study', 'open', 'Open University of Nigeria');
  await form.choose('Have you finished', 'Completed');
  await form.date('When did you start', '09', '2020');
  await form.sees('When did you finish');
  await form.select('Month', '06');
  await form.select('Year', '2019');
  await expect(page.getByText('End date should be after the start date')).toBeVisible();
  await checkScreen(page, 'a date with an error');
  await expect(form.button('Save and next')).toBeDisabled();
  await form.select('Year', '2024');
  await form.next();
  await form.type('How many backlogs', '0');
  await form.type('What is your degree called', 'BSc Physics');
  await form.personalDetails('8099990000');
  await checkScreen(page, 'the terms');
  await form.button('Check if I am eligible').dblclick();
  await expect(page.getByRole('textbox', { name: 'Digit 1 of 6' })).toBeVisible();
  await checkScreen(page, 'the phone code');
  await form.confirmCode(backend, email);
  // The shortlist chooses its offer buttons by this flag, and does not ask for it itself.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('completionStatus'))).toBe('COMPLETED');

  await form.sees("Congratulations! You're eligible!");
  await checkScreen(page, 'the offer');
  expect(await lastRecord(backend)).toMatchObject({
    oipAcademicQualifications: {
      studyCountry: 'NG-Nigeria',
      institution: 'U2',
      graduationDate: '2024-06-01',
      numberOfBacklogsOrRetakes: '0',
      gradeDetails: { gradeType: 'percentage', finalGradeAchieved: '72.35', rank: '0' },
    },
    oipEnglishLanguageProficiencyTestResults: { ielts: { overallScore: '7', testStatus: 'Completed' } },
  });
  expect(await savesOf(backend, 'DETAILED_SAVE')).toMatchObject([
    {
      course_id: MASTERS.id,
      request_body: {
        student: { studentBaseInfo: { primaryMobileNumber: '+234 8099990000' } },
        businessProcessMessage: { messageBody: { studyPlanDate: 'Sep 2027', tcAcceptance: 'true' } },
      },
    },
  ]);
  await form.button('Inbox').click();
  await expect(page.getByText('You have an offer in principle!')).toBeVisible();
  await expect(page.getByText(`Course: ${MASTERS.title}`)).toBeVisible();
  await expect(page.getByText('Start: September 2027')).toBeVisible();
});

test('an undergraduate gets an offer through three levels of follow-ups', async ({
  page,
  backend,
  form,
  open,
}) => {
  const email = await open(BACHELORS);
  await form.preQuestions();
  await form.sees('What is your highest qualification');
  await expect(page.getByText("Bachelor's Degree")).toHaveCount(0);
  await form.choose('What is your highest qualification', 'Upper Secondary Education');
  await form.search('Which certificate', 'ssce', 'Senior School Certificate Examination (SSCE)');
  await expect(page.getByText(/certificate issued by Senior School/)).toBeVisible();
  await checkScreen(page, 'an alert with two buttons');
  await form.button('Skip').click();
  await form.search('Which certificate', 'national', 'National School Leaving Certificate');
  await form.choose('How are your subjects graded', 'Percentage');
  await form.type('overall percentage', '81');
  await form.choose('How many subjects', '2');
  await form.sees('What did you score');
  await form.select('Subject 1', 'Physics');
  await form.select('Subject 2', 'History');
  await page.getByRole('textbox', { name: 'Score' }).first().fill('90');
  await page.getByRole('textbox', { name: 'Score' }).last().fill('0');
  await checkScreen(page, 'subjects and scores');
  await form.next();
  await form.choose('Which English test', 'None yet');
  await form.button('CONTINUE').click();

  await form.choose('Have you finished school', 'Completed');
  await form.date('When did you finish', '06', '2025');
  await form.choose('In which language', 'English');
  await page.getByRole('checkbox', { name: 'Yes' }).check();
  await form.next();
  await form.personalDetails('8099990001');
  await form.button('Check if I am eligible').click();
  await form.confirmCode(backend, email);
  await form.sees("Congratulations! You're eligible!");
  await form.button('CLOSE').click();
  await expect(page).toHaveURL(/\/home\/course\//);
  await mainAction(page, 'View Offer').click();
  await expect(page.getByText(`Course: ${BACHELORS.title}`)).toBeVisible();
  await page.goto('/home/course-list?moduleToload=Recently%20Viewed');
  await expect(page.locator('app-course-card').getByText('View Offer')).toBeVisible();
  expect(await lastRecord(backend)).toMatchObject({
    oipAcademicQualifications: {
      issuingCertificate: 'C2',
      studyLanguage: 'EN-English',
      hasStudyGap: true,
      subjectwiseScore: [
        { subject: 'PHY', score: '90' },
        { subject: 'HIS', score: '0' },
      ],
    },
  });
});

test('correcting one A level row leaves the others alone', async ({ page, backend, form, open }) => {
  const popup = page.locator('app-oip-ug-popup');
  const fillRow = async (row: RegExp, subject: string, score: string) => {
    await page.getByRole('button', { name: row }).click();
    await popup.getByRole('textbox').fill(subject.slice(0, 3));
    await form.pick(subject);
    await form.select('Score', score);
    await form.pick('Completed');
    await form.select('Month', '06');
    await form.select('Year', '2024');
    await form.button('Confirm').click();
    await expect(popup).toHaveCount(0);
  };
  await open(BACHELORS);
  await form.preQuestions();
  await form.choose('What is your highest qualification', 'A level');
  await form.choose('How many subjects', '2');
  await fillRow(/^2\. Subject/, 'Chemistry', 'B');
  await fillRow(/^1\. Subject/, 'Physics', 'A-');
  await form.next();
  await form.choose('How many AS levels', '1');
  await fillRow(/^1\. Subject/, 'History', 'C');
  await form.next();
  await form.sees('Which English test');
  for (const question of ['Which AS levels', 'How many AS levels', 'Which A levels']) {
    await form.button('Previous question').click();
    await form.sees(question);
  }
  await page.getByRole('button', { name: 'Subject 1: Physics A- - Completed - 06/2024' }).click();
  await popup.getByRole('textbox').fill('chem');
  await expect(form.button('Chemistry')).toBeDisabled();
  await checkScreen(page, 'the subject popup');
  await popup.getByRole('textbox').fill('art');
  await form.pick('Art');
  await form.button('Confirm').click();
  await form.next();
  await expect
    .poll(() => lastRecord(backend))
    .toMatchObject({
      oipAcademicQualifications: {
        subjectwiseScore: [
          { subject: 'ART', score: 'A-', subjectStatus: 'Completed', completionDate: '2024-06-01' },
          { subject: 'CHE', score: 'B' },
        ],
        subjectwiseSubsidiaryScore: [{ subject: 'HIS' }],
      },
    });
});

test('low grades are refused, and the counsellor gets the course', async ({ page, backend, form, open }) => {
  await open(MASTERS);
  await form.preQuestions();
  await form.degreeSummary('0');
  await expect(page.getByText(REFUSED)).toBeVisible();
  await checkScreen(page, 'the refusal');
  await form.button('SPEAK TO A COUNSELLOR').click();
  await expect(page).toHaveURL(/\/enquire-form$/);
  expect(await page.evaluate(() => history.state)).toMatchObject({
    uvo_course_id: MASTERS.id,
    isOip: 'true',
  });
  await expect
    .poll(async () => reported(await backend.requests('click-stream-event')))
    .toEqual(
      expect.arrayContaining([
        ['OIP', 'OrlixApp-Student-OIP-DetailedMatchingProcess-Initiated'],
        ['Academic qualifications', 'ButtonClicked'],
        ['OIP', 'OrlixApp-SummaryMatchingProcess-FailurePage-Viewed'],
        ['Post summary failure page', 'PageViewed'],
        ['Post summary failure page', 'ButtonClicked'],
        ['OIP', 'OrlixApp-Student-CourseEnquiryForm-Viewed'],
      ]),
    );
});

test('the same check starts afresh after it was left, with the saved answers', async ({
  page,
  form,
  open,
}) => {
  await open(MASTERS);
  await form.preQuestions();
  await form.degreeSummary('40');
  await expect(page.getByText(REFUSED)).toBeVisible();
  await page.goBack();
  await mainAction(page, 'Check if I can get in').click();
  await form.preQuestions();
  await form.sees('Which English test');
  // Nobody taps in the moment before the loading overlay is gone.
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await form.button('Previous question').click();
  await expect(page.getByRole('textbox')).toHaveValue('40');
  await form.type('overall percentage', '75');
  await form.next('Which English test');
  await form.sees('Great progress');
});

test('empty responses show no verdict and leave no overlay', async ({ page, backend, form, open }) => {
  await backend.stub({ path: SHOW_FORM, body: {} });
  await open(MASTERS, 'COMPLETED', graduateRecord());
  await form.button('PROCEED').click();
  await form.button('Try again').click();
  await form.choose('When would you like to start', 'September 2027');
  await form.next('Which country issued');
  await form.acceptTerms();
  await backend.stub({ path: SUBMIT, body: {} });
  await form.button('Check if I am eligible').click();
  await expect.poll(() => savesOf(backend, 'DETAILED_SAVE')).toHaveLength(1);
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await form.button('Check if I am eligible').click();
  await form.sees("Congratulations! You're eligible!");
});

test('a qualification country without rules has its own screen', async ({ page, form, open }) => {
  await open(MASTERS);
  await form.button('Get started').click();
  await form.choose('When would you like to start', 'September 2027');
  await form.search('Which country issued', 'braz', 'Brazil');
  await expect(page.getByText(/not yet set up eligibility rules for the qualifications/)).toBeVisible();
});

test('an excluded country can repeat a refused enquiry, and a double tap sends one', async ({
  page,
  backend,
  form,
  open,
}) => {
  await open(courseAt('I109', 'Postgraduate'), 'COMPLETED', graduateRecord());
  await form.button('PROCEED').click();
  await form.choose('When would you like to start', 'September 2027');
  await form.next('Which country issued');
  await form.acceptTerms();
  await form.button('Check if I am eligible').click();
  await expect(page.getByText(/is not offering Offers in Principle to students from Nigeria/)).toBeVisible();
  await backend.stub({ path: 'enquiry/submit-form', body: { message: 'Refused' } });
  await form.button('SPEAK TO A COUNSELLOR').click();
  await expect(page.getByText(WENT_WRONG)).toBeVisible();
  await backend.stub({ path: 'enquiry/submit-form', delay: 300 });
  await form.button('SPEAK TO A COUNSELLOR').dblclick();
  await form.sees('Thank you for reaching out');
  expect(await backend.requests('enquiry/submit-form')).toHaveLength(2);
});

test('a failed request is no verdict, and the next tap sends everything', async ({
  page,
  backend,
  form,
  open,
}) => {
  await open(MASTERS);
  await form.preQuestions();
  await backend.stub({ path: SUBMIT, status: 500, times: 4 });
  await form.degreeSummary('80');
  await expect.poll(() => backend.requests(SUBMIT)).toHaveLength(4);
  await expect(page.getByText(WENT_WRONG).last()).toBeVisible();
  await expect(page.getByText(REFUSED)).toHaveCount(0);
  expect(await savesOf(backend, 'SUMMARY_SAVE')).toEqual([]);
  await form.next('Which English test');
  await form.sees('Great progress');
});

test('a decision waits for an answer whose save has failed', async ({ page, backend, form, open }) => {
  const email = await open(MASTERS, 'SUMMARY', graduateRecord());
  await form.preQuestions();
  for (const question of ['Where did', 'Have you finished', 'When did you start', 'When did you finish'])
    await form.next(question);
  await expect.poll(() => savesOf(backend, 'SINGLE_FIELD_SAVE')).toHaveLength(4);
  await backend.stub({ path: SUBMIT, status: 500, times: 2 });
  await form.type('How many backlogs', '9');
  await form.next('What is your degree called');
  await form.personalDetails();
  await form.button('Check if I am eligible').click();
  await form.confirmCode(backend, email);
  await expect(page.getByText(REFUSED)).toBeVisible();
});

test('an answer whose save has failed counts in a later check', async ({ page, backend, form, open }) => {
  await open(MASTERS, 'YET_TO_START', graduateRecord());
  await form.preQuestions();
  await form.next('What is your highest qualification');
  await form.next('How is your degree graded');
  await expect.poll(() => savesOf(backend, 'SINGLE_FIELD_SAVE')).toHaveLength(2);
  await backend.stub({ path: SUBMIT, status: 500 });
  await form.type('overall percentage', '30');
  await expect(page.getByText(WENT_WRONG)).toBeVisible();

  // Starting from the course's page reads the backend's record, which still has the old grade.
  await page.goto(`/home/course/${MASTERS.id}/${MASTERS.availabilityId}`);
  await mainAction(page, 'Check if I can get in').click();
  await expect(form.button('Get started')).toBeVisible();
  await page.goto(offerUrl(MASTERS, 'SUMMARY'));
  await form.preQuestions();
  await expect(page.getByText(REFUSED)).toBeVisible();
});

test('a template on the phone never replaces the saved answers', async ({ page, backend, form, open }) => {
  await open(MASTERS, 'YET_TO_START', graduateRecord());
  await expect(form.button('Get started')).toBeVisible();
  await page.goto(`/home/course/${MASTERS.id}/${MASTERS.availabilityId}`);
  await expect(mainAction(page, 'Check if I can get in')).toBeVisible();
  await page.evaluate(() => localStorage.removeItem('formInpayjson'));
  await backend.stub({ path: 'get-qualifications', status: 500 });
  await mainAction(page, 'Check if I can get in').click();
  await form.preQuestions();
  await form.next('What is your highest qualification');
  await expect
    .poll(() => lastRecord(backend))
    .toMatchObject({ oipAcademicQualifications: { institution: 'U1' } });
});

test('answers survive a double tap, a lost network, a reload and Cancel', async ({
  page,
  context,
  backend,
  form,
  open,
}) => {
  await open(MASTERS, 'YET_TO_START', graduateRecord());
  await form.preQuestions();
  await form.sees('What is your highest qualification');
  await form.button('Save and next').dblclick({ delay: 60 });
  await form.next('How is your degree graded');
  await form.sees('overall percentage');
  await expect.poll(() => savesOf(backend, 'SINGLE_FIELD_SAVE')).toHaveLength(2);

  await page.getByRole('textbox').fill('66');
  await context.setOffline(true);
  await expect(page).toHaveURL(/no-connection/);
  await context.setOffline(false);
  await expect(page.getByRole('textbox')).toHaveValue('66');
  await backend.stub({ path: SUBMIT, status: 500 });
  await form.next();
  await expect(page.getByText(WENT_WRONG)).toBeVisible();

  await page.reload();
  await form.button('Get started').click();
  await form.next('How is your degree graded');
  await form.sees('overall percentage');
  await expect(page.getByRole('textbox')).toHaveValue('66');
  await form.button('Cancel').dblclick();
  await form.button('Cancel application').click();
  await expect(page).toHaveURL(/\/home\/discover$/);
  await expect
    .poll(() => lastRecord(backend))
    .toMatchObject({
      oipAcademicQualifications: { institution: 'U1', gradeDetails: { finalGradeAchieved: '66' } },
    });
});

test('failed subject lists keep the slide, and a new tap goes on', async ({ page, backend, form, open }) => {
  await open(BACHELORS);
  await form.preQuestions();
  await form.choose('What is your highest qualification', 'International Baccalaureate (IB)');
  await backend.stub({ path: SHOW_FORM, status: 500 });
  await form.choose('How many higher level', '4');
  await expect(page.getByText(WENT_WRONG)).toBeVisible();
  await form.next('How many higher level');
  await form.sees('What did you score at higher level');
});

test('field, option and button are in reach above a keyboard', async ({ page, form, open }) => {
  await open(MASTERS, 'SUMMARY', graduateRecord({ institution: '' }));
  await form.preQuestions();
  await expect(page.getByRole('heading', { name: /Where did you/ })).toBeFocused();
  await expect(page.getByRole('heading', { level: 1 })).toHaveCount(1);
  // What a keyboard leaves of 320 x 568.
  await page.setViewportSize({ width: 320, height: 308 });
  await page.getByRole('textbox').fill('riverside');
  for (const control of [
    page.getByRole('textbox'),
    form.button('Riverside Polytechnic, Nigeria'),
    form.button('Save and next'),
  ])
    await expect(control).toBeInViewport({ ratio: 0.9 });
});

test('an excluded country is not told that its grades were too low', async ({
  page,
  backend,
  form,
  open,
}) => {
  const email = await open(courseAt('I109', 'Postgraduate'), 'DETAILED', graduateRecord());
  await form.preQuestions();
  await form.personalDetails();
  await form.button('Check if I am eligible').click();
  await form.confirmCode(backend, email);
  await expect(page.getByText(/is not offering Offers in Principle to students from Nigeria/)).toBeVisible();
});

test('the phone’s location does not replace a known qualification country', async ({ page, form, open }) => {
  await page.addInitScript(() => {
    localStorage.setItem('preOipCountryCode', 'IN');
    localStorage.setItem('preOipCountryName', 'India');
  });
  await open(MASTERS);
  await form.button('Get started').click();
  await form.choose('When would you like to start', 'September 2027');
  await form.sees('Which country issued');
  await expect(page.getByLabel('Please search')).toHaveValue('India');
  expect(await page.evaluate(() => localStorage.getItem('preOipCountryCode'))).toBe('IN');
});

test('a corrected country decides though the degree is not asked for again', async ({
  page,
  backend,
  form,
  open,
}) => {
  const email = await open(MASTERS, 'YET_TO_START', graduateRecord());
  await form.preQuestions();
  for (const question of ['What is your highest', 'How is your degree', 'overall percentage'])
    await form.next(question);
  for (const question of ['Which English test', 'overall band', 'When did you take'])
    await form.next(question);
  await form.sees('Great progress');
  await backend.saveQualifications(email, graduateRecord({ studyCountry: 'BR-Brazil' }));

  const { id, availabilityId } = courseAt('I101', 'Postgraduate', 1);
  await page.goto(`/home/course/${id}/${availabilityId}`);
  await mainAction(page, 'Check if I can get in').click();
  await form.button('Get started').click();
  await form.choose('When would you like to start', 'September 2027');
  await form.search('Which country issued', 'nig', 'Nigeria');
  await form.next('When did you take');
  await form.sees('Great progress');
});

for (const status of ['SUMMARY', 'DETAILED', 'COMPLETED'])
  test(`a corrected country decides though no question follows it: ${status}`, async ({
    backend,
    form,
    open,
  }) => {
    const studyCountry = 'BR-Brazil';
    const outdated = graduateRecord({ studyCountry, numberOfBacklogsOrRetakes: '9' });
    const email = await open(MASTERS, status, outdated);
    await form.button('Get started').or(form.button('PROCEED')).click();
    await form.sees('When would you like to start');
    // On another phone the student has corrected the backlogs.
    await backend.saveQualifications(email, graduateRecord({ studyCountry }));
    await form.choose('When would you like to start', 'September 2027');
    await form.search('Which country issued', 'nig', 'Nigeria');
    if (status === 'SUMMARY') return form.sees('Where did you study');

    if (status === 'DETAILED') await form.personalDetails();
    else await form.acceptTerms();
    await form.button('Check if I am eligible').click();
    if (status === 'DETAILED') await form.confirmCode(backend, email);
    await form.sees("Congratulations! You're eligible!");
  });

test('after a tapped message the check goes on at its slide, with the decision that arrived meanwhile', async ({
  page,
  form,
  open,
}) => {
  const followMessage = async () => {
    await tell(page, 'click', push('event/', { event_id: 'E1', event_notification_type: 'talk' }));
    await expect(page).toHaveURL(/events-details/);
  };
  await onAndroid(page);
  await open(MASTERS, 'COMPLETED', graduateRecord());
  await form.button('PROCEED').click();
  await form.choose('When would you like to start', 'September 2027');
  await form.next('Which country issued');
  await form.acceptTerms();
  await followMessage();
  await page.goBack();

  const decision = await hold(page, new RegExp(SUBMIT), 'DETAILED_SAVE');
  await form.button('Check if I am eligible').click();
  await decision.sent;
  await followMessage();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await decision.release();
  await page.goBack();
  await form.sees("Congratulations! You're eligible!");
  await page.getByRole('tab', { name: 'Shortlists' }).click();
  await expect(page).toHaveURL(/short-list/);
  await pressBack(page);
  await form.sees("Congratulations! You're eligible!");
});

for (const [outcome, status, toast, action] of [
  ['of the offer', 200, 'You have an offer in principle', 'View Offer'],
  ['that it failed', 500, 'didn’t go through', 'Check if I can get in'],
] as const)
  test(`a student who goes back before the decision still learns ${outcome}`, async ({
    page,
    backend,
    form,
    open,
  }) => {
    await onAndroid(page);
    await open(MASTERS, undefined, graduateRecord());
    await expect(form.button('Get started')).toBeVisible();
    await page.goBack();
    await expect(form.button('Get started')).toHaveCount(0);
    await page.evaluate(`window.device.open(${JSON.stringify(offerUrl(MASTERS, 'COMPLETED'))})`);
    await form.button('PROCEED').click();
    await form.choose('When would you like to start', 'September 2027');
    await form.next('Which country issued');
    await form.acceptTerms();
    if (status !== 200) await backend.stub({ path: SUBMIT, status });
    const decision = await hold(page, new RegExp(SUBMIT), 'DETAILED_SAVE');
    await form.button('Check if I am eligible').click();
    await decision.sent;
    await pressBack(page);
    await expect(mainAction(page, 'Check if I can get in')).toBeVisible();
    await decision.release();
    await expect(page.locator('ion-toast', { hasText: toast })).toBeVisible();
    await expect(mainAction(page, action)).toBeVisible();
  });

test('while the backend hangs, only the newest answers wait, and another course’s questions open', async ({
  page,
  backend,
  form,
  open,
}) => {
  await onAndroid(page);
  await open(MASTERS, undefined, graduateRecord());
  await form.preQuestions();
  await form.sees('What is your highest qualification');
  const saves = await hold(page, new RegExp(SUBMIT));
  await form.next('What is your highest qualification');
  await form.next('How is your degree graded');
  await form.type('overall percentage', '66');
  await form.sees('Which English test');
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await form.button('Cancel').click();
  await form.button('Cancel application').click();
  await expect(mainAction(page, 'Check if I can get in')).toBeVisible();

  const other = offerUrl(courseAt('I101', 'Postgraduate', 1));
  await page.evaluate(`window.device.open(${JSON.stringify(other)})`);
  await form.preQuestions();
  for (const question of ['What is your highest qualification', 'How is your degree graded'])
    await form.next(question);
  await expect(page.getByRole('textbox')).toHaveValue('66');
  expect(await savesOf(backend, 'SINGLE_FIELD_SAVE')).toEqual([]);
  await saves.release();
  await expect.poll(() => savesOf(backend, 'SINGLE_FIELD_SAVE')).toHaveLength(3);
  const [, newest, next] = await savesOf(backend, 'SINGLE_FIELD_SAVE');
  expect(newest?.request_body).toMatchObject({
    oipAcademicQualifications: { gradeDetails: { finalGradeAchieved: '66' } },
  });
  expect([newest?.course_id, next?.course_id]).toEqual([MASTERS.id, courseAt('I101', 'Postgraduate', 1).id]);
});

test('an answer whose save has failed is sent on leaving, also to a tab that a message has opened before', async ({
  page,
  backend,
  form,
  open,
}) => {
  await onAndroid(page);
  await open(MASTERS, 'YET_TO_START', graduateRecord());
  await form.preQuestions();
  await form.sees('What is your highest qualification');
  await tell(page, 'click', push('shortlist/'));
  await expect(page).toHaveURL(/short-list/);
  await page.goBack();
  await backend.stub({ path: SUBMIT, status: 500 });
  await form.next('What is your highest qualification');
  await expect(page.getByText(WENT_WRONG)).toBeVisible();
  await page.getByRole('tab', { name: 'Shortlists' }).click();
  await expect.poll(() => savesOf(backend, 'SINGLE_FIELD_SAVE')).toHaveLength(2);
});

test('a refused student who moves on at once still learns that the enquiry was sent', async ({
  page,
  form,
  open,
}) => {
  await open(courseAt('I109', 'Postgraduate'), 'COMPLETED', graduateRecord());
  await form.button('PROCEED').click();
  await form.choose('When would you like to start', 'September 2027');
  await form.next('Which country issued');
  await form.acceptTerms();
  await form.button('Check if I am eligible').click();
  const enquiry = await hold(page, /enquiry\/submit-form/);
  await form.button('SPEAK TO A COUNSELLOR').click();
  await enquiry.sent;
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page).toHaveURL('/home/discover');
  await enquiry.release();
  await expect(page.locator('ion-toast', { hasText: 'Your enquiry was sent' })).toBeVisible();
});
