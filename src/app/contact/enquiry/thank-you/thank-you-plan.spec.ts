import { IN_TOUCH, thankYouPlan } from './thank-you-plan';

/** `flags` names what is true of the student. */
const planOf = (source: string | null, flags: string) =>
  thankYouPlan({
    source,
    hasOffers: flags.includes('offers'),
    isStarted: flags.includes('started'),
    hasLead: flags.includes('lead'),
    institutionName: 'Northmere',
    scholarshipInstitution: 'Timberlow',
  });

const TRY = 'Explore Tivrel: Try Tivrel > quickMatch';
const CHECK = 'Explore Tivrel: Check eligibility > quickMatch';
const COURSES = 'Discover opportunities: Discover courses > courseList';
const MORE_COURSES = 'Discover opportunities: Explore more courses > courseList';
const UPLOAD = 'Start uploading: Upload documents > documents';
const UPLOAD_CAPITAL = 'Start uploading: Upload Documents > documents';
const BROWSE = 'Discover scholaships: Browse scholarships > scholarshipSearch';
const CONTINUE = 'Discover opportunities: Continue on Tivrel > quickMatch';
const INSTITUTION = 'institution_profile_apply_with_uvo';

it.each([
  ['from_home', 'offers', [TRY, MORE_COURSES]],
  ['nba_blue_box', 'lead', ['Discover opportunities: Discover Courses > courseList']],
  ['course_apply_with_uvo', 'offers started', [CHECK, COURSES]],
  ['progress_tracker', 'offers lead', [TRY, UPLOAD]],
  ['new_hamburger', '', [COURSES]],
  ['new_hamburger', 'lead', [UPLOAD_CAPITAL, MORE_COURSES]],
  [INSTITUTION, 'offers', [TRY, 'Discover opportunities: Discover courses > institutionCourses']],
  [INSTITUTION, 'offers started', [CHECK, 'Discover courses: Discover courses > institutionCourses']],
  [INSTITUTION, '', ['Discover courses Discover courses > institutionCourses']],
  [INSTITUTION, 'lead', [UPLOAD_CAPITAL, 'Discover courses: Explore more courses > institutionCourses']],
  ['scholarship', 'offers', [TRY, BROWSE]],
  [
    'scholarship',
    'lead',
    [UPLOAD_CAPITAL, 'Discover scholaships: Explore more scholarships > scholarshipSearch'],
  ],
  ['oip_failure', 'offers', ['Check eligibility: Try Tivrel > quickMatch', UPLOAD]],
  ['oip_failure', '', [COURSES]],
  ['tivrel_no_course_available', 'offers started', [UPLOAD_CAPITAL, COURSES]],
  ['tivrel_no_course_available', '', [COURSES]],
  ['dms_no_lead', 'offers', [TRY, COURSES]],
  ['tivrel_welcome', 'offers', [CONTINUE]],
  ['sam_intake_selection', 'offers', [CONTINUE]],
  ['sam_intake_selection', '', ['Discover opportunities: Go to Intake selection > intake']],
  ['not_new_enquiry_page', 'offers', undefined],
  [null, '', undefined],
])('the cards after %s for a student with "%s"', (source, flags, expected) => {
  const cards = planOf(source, flags)?.cards.map(
    ({ heading, button, target }) => `${heading} ${button} > ${target}`,
  );
  expect(cards).toEqual(expected);
});

it('names the institution of the enquiry, or that of the scholarship', () => {
  expect(planOf(INSTITUTION, '')?.cards[0]?.text).toBe('Explore courses from Northmere');
  expect(planOf('scholarship', '')).toMatchObject({
    body: IN_TOUCH,
    cards: [{ text: 'Explore more scholarships from Timberlow' }],
  });
});
