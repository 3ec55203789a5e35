import type { Page } from '@playwright/test';
import { graduateRecord } from '../local-backend/offers/sample-records';
import type { NewStudent } from '../local-backend/students';
import { choose } from './apply-steps';
import { COURSE_URL } from './content-steps';
import { openDocument, pdf, pick, TRANSCRIPT } from './document-steps';
import type { Backend } from './fixture';
import { courseAt, offerUrl, Questionnaire, studentFor } from './questionnaire';

interface Stage {
  page: Page;
  backend: Backend;
  email: string;
}

/** What an example URL alone does not show: a page with the state that it needs, or one that loads more on a tap. */
export interface Scene {
  name: string;
  /** Runs while the backend works. */
  before?: (stage: Stage) => Promise<unknown>;
  /** Runs once it has gone bad. The tabs of the page are opened after it. */
  after?: (stage: Stage) => Promise<unknown>;
}

export const STUDENT: Partial<NewStudent> = {
  ...studentFor('Postgraduate'),
  // The quick match would wait seconds between its polls.
  flags: { initialWaitTime: 0.1, intervalTimer: 0.1 },
};

const tap = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().click();

const tabsOf = (url: string): Scene => ({ name: `the tabs of ${url}`, before: ({ page }) => page.goto(url) });

const tapOn = (url: string, name: string | RegExp): Scene => ({
  name: `${name} on ${url}`,
  before: ({ page }) => page.goto(url),
  after: ({ page }) => tap(page, name),
});

const typingOn = (url: string): Scene => ({
  name: `typing on ${url}`,
  before: ({ page }) => page.goto(url),
  after: async ({ page }) => {
    const suggestions = page.waitForRequest(/auto-complete/);
    await page.getByRole('searchbox').fill('law');
    await suggestions;
  },
});

const withAnswers = (url: string): Scene => ({
  name: `${url} with saved answers`,
  before: ({ backend, email }) => backend.saveQualifications(email, graduateRecord()),
  after: ({ page }) => page.goto(url),
});

const OMNI_RESULTS = '/home/omni-search/search-results/allData/data/all%20results';
const OFFER = offerUrl(courseAt('I101', 'Postgraduate'));
const PASSPORT = { ...TRANSCRIPT, documentId: '4102', documentName: 'Passport', documentType: 'Passport' };

async function chooseIntake({ page }: Stage): Promise<void> {
  await page.evaluate(() => localStorage.setItem('isApplyPopup', 'true'));
  await page.goto(COURSE_URL);
  await tap(page, 'Apply with Uvo');
  await choose(page, 'selectIntake-C1001', /September.*2027/);
}

async function startConversation({ backend, email }: Stage): Promise<string> {
  return backend.ambassadorWrites(email, 'A1', ['Hello!', 'Ask me anything.']);
}

/** By area. They run in this order, after the area's example URLs and with the same student. */
export const SCENES: Record<string, Scene[]> = {
  shell: [
    { name: 'the side menu', after: ({ page }) => page.goto('/home/discover').then(() => tap(page, 'Menu')) },
  ],
  layout: [tabsOf('/home/olddiscover')],
  account: [
    {
      name: 'the code for deleting the account',
      before: async ({ page }) => {
        await page.goto('/home/forget-me');
        await tap(page, 'Continue');
        await page.getByRole('checkbox').first().check();
        await page.getByRole('checkbox').last().check();
      },
      after: ({ page }) => tap(page, 'Continue'),
    },
  ],
  search: [
    typingOn('/home/omni-search'),
    typingOn('/home/search'),
    { name: 'all results', after: ({ page }) => page.goto(OMNI_RESULTS) },
    tabsOf(OMNI_RESULTS),
  ],
  courses: [
    tabsOf('/home/course-list'),
    tapOn('/home/course-list', /^Filters?/),
    {
      name: 'a shortlist with a course',
      before: async ({ page }) => {
        await page.goto('/home/course-list');
        const saved = page.waitForResponse(/user\/shortlist/);
        await page
          .locator('app-course-card')
          .first()
          .getByRole('button', { name: /shortlist/i })
          .click();
        await saved;
      },
      after: ({ page }) => page.goto('/home/course-list/short-list'),
    },
  ],
  content: [tapOn(COURSE_URL, 'Apply with Uvo')],
  'offer-course': [
    tapOn(OFFER, 'Get started'),
    {
      name: 'the first question',
      before: async ({ page }) => {
        const questionnaire = new Questionnaire(page);
        await page.goto(OFFER);
        await tap(page, 'Get started');
        await questionnaire.choose('When would you like to start', 'September 2027');
        await questionnaire.sees('Which country issued');
      },
      after: ({ page }) => tap(page, 'Save and next'),
    },
    withAnswers(offerUrl(courseAt('I101', 'Postgraduate'), 'COMPLETED')),
  ],
  'offer-detailed': [
    withAnswers('/home/oip-detail-form?page_name=match-me&form_type=COMPLETED&course_id=C1001'),
  ],
  'offer-profile': [
    withAnswers('/home/zipway'),
    withAnswers('/oip-from-profile?form_type=ACADEMIC_EDUCATION&pause_ques=academicPausedQuestions'),
  ],
  profile: [withAnswers('/home/profile'), tabsOf('/home/profile')],
  apply: [
    { name: 'creating an application', before: chooseIntake, after: ({ page }) => tap(page, 'Next') },
    {
      name: 'the tracker at its last stage',
      before: async ({ backend, email }) => {
        await backend.recordStatus(email, 'C1012', 'offered');
        await backend.recordStatus(email, 'C1002', 'preparing');
        await backend.recordStatus(email, 'C1003', 'finalised');
      },
      after: ({ page }) => page.goto('/home/my-journey'),
    },
    tabsOf('/home/my-journey'),
  ],
  documents: [
    {
      name: 'an upload',
      before: async ({ page }) => {
        await openDocument(page);
        await pick(page, 'Get started', 'Upload document', [pdf('transcript.pdf')]);
        await tap(page, 'Next');
      },
      after: ({ page }) => tap(page, 'Confirm'),
    },
    {
      name: 'the scan of a passport',
      before: async ({ page }) => {
        await openDocument(page, PASSPORT);
        await pick(page, 'Get started', 'Upload document', [pdf('passport.pdf')]);
        await tap(page, 'Next');
      },
      after: ({ page }) => tap(page, 'Start'),
    },
  ],
  contact: [
    {
      name: 'the ambassadors and the chats',
      before: startConversation,
      after: ({ page }) => page.goto('/home/p2p-chat'),
    },
    tabsOf('/home/p2p-chat'),
    {
      name: 'a conversation',
      after: async (stage) =>
        stage.page.goto(`/p2p-chat/chat-screen/${await startConversation(stage)}/false`),
    },
  ],
  engagement: [
    tabsOf('/home/events/events-details?eventId=E3&eventType=Hybrid%20Event'),
    {
      name: 'the rewards behind their terms',
      after: ({ page }) => page.goto('/home/zesora-rewards?fromPop=true'),
    },
    tabsOf('/home/zesora-rewards?fromPop=true'),
  ],
};

/** Findings that are no fault, each with its reason. `on` limits one to that path. */
const INTENDED: { finding: RegExp; on?: string }[] = [
  // One section of a page that works otherwise. It holds its place, and loads again at the next entry.
  {
    finding: /^app-(featured-section|subject-tiles|student-summary|profile-card) keeps a placeholder/,
  },
  // The search box in the header is the page; what stands under it is optional.
  { finding: /^app-omni-search is blank/ },
  // A conversation without messages has only its message box.
  { finding: /^app-chat-screen is blank/ },
  // It blocks the app until the backend is back, and its texts come in the URL.
  { finding: /is blank|no way on/, on: '/maintenance' },
  // No link leads to these: the old home page hides a list that fails, the other one has no content at all.
  { finding: /^app-discover is blank/ },
  { finding: /^app-document-upload is blank/ },
  { finding: /no way on/, on: '/document-upload' },
  // Nor to the chat's home page without the tab bar, nor to the editor without a picked picture.
  { finding: /no way on/, on: '/p2p-chat' },
  { finding: /^app-uploads-doc-edit is blank/ },
];

export const isIntended = (found: string, url: string): boolean =>
  INTENDED.some(({ finding, on }) => finding.test(found) && (!on || new URL(url).pathname === on));
