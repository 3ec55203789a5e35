import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import type { SamFormSectionSummary } from '@wire/application';
import type { ClickStreamMessage } from '@wire/click-stream';
import { GROUP } from './groups';

const { event_name, screen, uxCamScreen } = AnalyticsConstants;
const SAM = 'SAM';
const SUBMITTED = 'on successful submission';
const INTAKE_PAGE = 'Select intake and loc page';
const LEAD_PAGE = 'Generic Application form';
const SUCCESS_PAGE = 'SAM success screen';

const tap = (
  pageName: string,
  CTATitle: string,
  page = pageName,
  more: ClickStreamMessage = {},
): Tracked => ({
  clickStream: [
    { pageName, actionType: 'Interaction', CTATitle, ...more },
    page,
    ClickStreamEventTypes.ButtonClicked,
  ],
});

export const stepOpened = (name: string): Tracked => tap(name, name, screen.apply);

export const sectionsLoaded = (sections: SamFormSectionSummary[]): Tracked =>
  tap('Fill in application form', 'Fill in application form', screen.apply, {
    actionType: 'Engagement',
    careerParentCategoryMatchPercent: sections.map((one) => `${one.sectionName} - ${one.percentage}%`),
  });

export const entryAdded = (sectionName: string): Tracked =>
  tap(sectionName, sectionName.includes('Academic details') ? 'Add Education' : 'Add position');

const SECTION_EVENTS: Record<number, [uxcamScreen: string, event: string] | undefined> = {
  [GROUP.personal]: [uxCamScreen.sam_personal, event_name.sam_personaldetails_submit],
  [GROUP.address]: [uxCamScreen.sam_Address, event_name.sam_address_submit],
  [GROUP.employment]: [uxCamScreen.sam_employment, event_name.sam_employment_submit],
  [GROUP.education]: [uxCamScreen.sam_academic, event_name.sam_academic_submit],
  [GROUP.englishTest]: [uxCamScreen.sam_english_proficiency, event_name.sam_english_test_submit],
};

export function sectionSaved(sectionName: string, groupId: number): Tracked {
  const [uxcamScreen, event] = SECTION_EVENTS[groupId] ?? [];
  return {
    ...tap(sectionName, 'Save and close'),
    uxcamScreen,
    uxcam: event,
    firebase: event ? [event, { Category: SAM, Action: 'on click' }] : undefined,
  };
}

export const numberChangeAnswered = (answer: 'Yes' | 'No'): Tracked =>
  tap('Verify Number', answer, screen.Mobile_number_confirmation);

export type ReportedCourse = Pick<
  ClickStreamMessage,
  'uvoCourseId' | 'uvoCourseName' | 'campusName' | 'courseAvailabilityId'
>;

const courseTap = (pageName: string, title: string, course: ReportedCourse): Tracked =>
  tap(pageName, title, SAM, { ...course, sourcePageName: pageName });

export const intakeLeft = (course: ReportedCourse): Tracked => courseTap(INTAKE_PAGE, 'Back', course);

export const intakeChosen = (course: ReportedCourse): Tracked => ({
  ...courseTap(INTAKE_PAGE, 'Next', course),
  firebase: [event_name.sam_intake_next, { Category: SAM, Label: INTAKE_PAGE, Action: SUBMITTED }],
  uxcam: [UxCamEvents.sam_intake_next, { button: 'Next' }],
});

export const leadLeft = (course: ReportedCourse): Tracked => courseTap(LEAD_PAGE, 'Back', course);

export const leadSubmitted = (course: ReportedCourse): Tracked => ({
  ...courseTap(LEAD_PAGE, 'Confirm and Submit', course),
  firebase: [
    event_name.sam_personaldetails_submit,
    { Category: SAM, Label: 'Generic application form', Action: SUBMITTED, pageName: SAM },
  ],
  uxcam: [UxCamEvents.sam_personaldetails_submit, { button: 'Submit' }],
});

export const leadAccepted: Tracked = {
  firebase: [
    event_name.sam_success,
    { Category: SAM, Label: 'SAM_Success screen', Action: 'on screen load', pageName: SAM },
  ],
  uxcam: [UxCamEvents.sam_success, { button: '' }],
};

export const formStarted: Tracked = {
  ...tap(SUCCESS_PAGE, 'Complete the form now'),
  uxcamScreen: uxCamScreen.sam_sucess_screen,
  uxcam: event_name.sam_complete_form_now,
  firebase: [event_name.sam_complete_form_now, { Category: SAM, pageName: SAM }],
};

export const browsingContinued: Tracked = tap(SUCCESS_PAGE, 'Continue browsing');
