/*
 * Walks a postgraduate student through a form in the browser and compares what the screen shows
 * with what the backend received. Each test registers a student before signing in, opens the form
 * by its query string and answers it through a Questionnaire. Saves are recorded by the backend,
 * so the last assertions read them back instead of trusting the screen. A stub has to be set just
 * before the step whose save it is meant to answer.
 */
import { graduateRecord } from '../local-backend/offers/sample-records';
import { expect, test } from './fixture';
import { hold } from './hold';
import { courseAt, Questionnaire, savesOf, studentFor, SUBMIT } from './questionnaire';

test.describe.configure({ timeout: 150_000 });

/**
 * URLSearchParams escapes the spaces in titles and institution names. The availability id goes in
 * as opportunityId, while the saves carry course_availability_id.
 */
const matchUrl = (nth: number): string => {
  const course = courseAt('I101', 'Postgraduate', nth);
  return `/home/oip-detail-form?${new URLSearchParams({
    page_name: 'match-me',
    form_type: 'COMPLETED',
    course_id: course.id,
    opportunityId: course.availabilityId,
    institution_id: course.institution.id,
    courseName: course.title,
    institutionName: course.institution.name,
  })}`;
};

test('the quick match thanks the student only once the last save has succeeded', async ({
  page,
  backend,
  signIn,
}) => {
  const form = new Questionnaire(page);
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  await page.goto('/home/oip-detail-form?page_name=match-me-qualification-incomplete&form_type=YET_TO_START');
  await form.button('Get started').click();
  await form.next('Which country issued');
  await form.choose('What is your highest qualification', "Master's Degree");
  await form.search('Where did you study', 'nat', 'National University of Nigeria');
  await form.sees('Have you finished');
  await form.pick('Discontinued');
  await form.button('No').click();
  // Answering "No" to the alert takes the choice back, so the question is unanswered again and
  // can't be saved.
  await expect(form.button('Save and next')).toBeDisabled();
  // While it closes beside the next one, there are two buttons "No".
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await form.pick('Discontinued');
  await form.button('No').click();
  // A quick tap, while the alert is still closing.
  await form.pick('Completed');
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await form.next('Have you finished');
  await form.date('When did you start', '09', '2022');
  await form.date('When did you finish', '07', '2024');
  await form.choose('How is your degree graded', 'Degree class');
  await form.choose('Which class', 'First class');
  await form.type('How many backlogs', '1');
  await form.next('What is your degree called');
  // All nine earlier saves must have arrived before the stub is set, or it would answer one of
  // those instead of the last.
  await expect.poll(() => backend.requests(SUBMIT)).toHaveLength(9);
  await backend.stub({ path: SUBMIT, body: { type: 'Exception' } });
  await form.choose('Which English test', 'None yet');
  await expect(page.getByText(/technical issues/)).toBeVisible();
  // The failed save left the student on this question, so it takes another press to get to the
  // thanks.
  await form.next('Which English test');

  await form.sees('Thank you for completing your profile');
  expect((await savesOf(backend, 'SINGLE_FIELD_SAVE')).at(-1)).toMatchObject({
    form_type: 'GREEN_LIGHT_QUAL_OIP_FORM',
    request_body: { oipAcademicQualifications: { studyCountry: 'NG-Nigeria', gradeDetails: { rank: '1' } } },
  });
  await form.button('Find matched courses').click();
  await expect(page).toHaveURL(/\/home\/zipway$/);
});

test('"Get started" counts while the saved answers are still loading', async ({ page, backend, signIn }) => {
  const form = new Questionnaire(page);
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  // The hold has to be in place before the page opens, or the request could slip past it.
  const answers = await hold(page, /get-qualifications/);
  await page.goto('/home/oip-detail-form?page_name=match-me-qualification-incomplete&form_type=YET_TO_START');
  await answers.sent;
  // On a slow phone a tap can get in before the loading overlay.
  await page.locator('ion-button', { hasText: 'Get started' }).dispatchEvent('click');
  // Released only after the tap, so the tap surely came while the answers were missing.
  await answers.release();
  await form.sees('Which country issued');
});

test('a matched course asks for the details once, and for the terms after that', async ({
  page,
  backend,
  signIn,
}) => {
  const form = new Questionnaire(page);
  const student = await backend.addStudent(studentFor('Postgraduate'));
  await backend.saveQualifications(student.email, graduateRecord());
  await signIn(student);
  // Both visits pick the same month but another course, and the assertion at the end relies on
  // that month.
  const chooseIntake = async (nth: number) => {
    await page.goto(matchUrl(nth));
    await form.button('PROCEED').click();
    await form.choose('When would you like to start', 'September 2027');
  };

  await chooseIntake(0);
  await form.personalDetails('8099990002');
  await form.button('Get a decision now').click();
  await form.confirmCode(backend, student.email);
  await form.sees("Congratulations! You're eligible!");
  await form.button('Inbox').click();
  await expect(page.getByText('You have an offer in principle!')).toBeVisible();

  await chooseIntake(1);
  // The personal details were given on the first visit, so this time the terms follow the intake
  // directly.
  await form.sees('Agree to our Terms and Privacy policy');
  await form.acceptTerms();
  await backend.stub({ path: SUBMIT, body: { message: 'OFFER_LIMIT_REACHED' } });
  // The second click must not send another save: the list at the end has to hold exactly two, and
  // toMatchObject compares the length of an array too.
  await form.button('Get a decision now').dblclick();
  await form.sees('already been offered a couple of offers');
  await form.button('Speak to us').click();
  await form.sees('Thank you for reaching out');

  await page.goto('/home/zipway');
  await form.button('View Offer').click({ timeout: 20_000 });
  await expect(page.getByText('You have an offer in principle!')).toBeVisible();

  // September 2027 is no course's first intake, so its id is not the one in the query.
  const chosenIntake = { course_availability_id: expect.stringMatching(/^O\d+-\d$/) };
  expect(await savesOf(backend, 'DETAILED_SAVE')).toMatchObject([chosenIntake, chosenIntake]);
});

test('a number of another country is emptied, and the dial code is the local one', async ({
  page,
  backend,
  signIn,
}) => {
  const form = new Questionnaire(page);
  // The phone comes after the spread, so it replaces whatever number studentFor gives.
  const student = await backend.addStudent({ ...studentFor('Postgraduate'), phone: '+91 9876543210' });
  await backend.saveQualifications(student.email, graduateRecord());
  await signIn(student);
  await page.goto(matchUrl(0));
  await form.button('PROCEED').click();
  await form.choose('When would you like to start', 'September 2027');
  await form.select('Please select', 'Savings');
  await form.next();
  // Being in the DOM is enough here; the button need not be visible.
  await expect(page.locator('app-phone-input').getByRole('button', { name: /\+234/ })).toBeAttached();
  await expect(page.getByLabel('Mobile number')).toHaveValue('');
});
