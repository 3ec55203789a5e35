export type CardTarget =
  'courseList' | 'institutionCourses' | 'scholarshipSearch' | 'documents' | 'quickMatch' | 'intake';

export interface ThankYouCard {
  heading: string;
  text: string;
  button: string;
  target: CardTarget;
  /** A tap also goes to the click stream. */
  isClickStreamed?: boolean;
}

interface ThankYouPlan {
  body: string;
  cards: ThankYouCard[];
}

interface ThankYouInputs {
  /** Where the form was opened from. */
  source: string | null;
  /** Tivrel is available in the student's country. */
  hasOffers: boolean;
  /** The student has started its questionnaire. */
  isStarted: boolean;
  hasLead: boolean;
  institutionName: string;
  scholarshipInstitution: string;
}

export const IN_TOUCH = 'Our expert counselors will get in touch with you shortly.';
const OPPORTUNITIES = 'Discover opportunities:';
const RECOMMENDATIONS = 'Explore personalized course recommendations tailored just for you.';
const SPIN =
  "our Tivrel tool a spin to see your chances of getting into your dream universities. It's your shortcut to success!";

const courses = (button: string, isClickStreamed = true): ThankYouCard => ({
  heading: OPPORTUNITIES,
  text: RECOMMENDATIONS,
  button,
  target: 'courseList',
  isClickStreamed,
});

const upload = (button: string): ThankYouCard => ({
  heading: 'Start uploading:',
  text: 'Keep your documents ready to give yourself a head start with the counselling.',
  button,
  target: 'documents',
});

const tivrel = (isStarted: boolean, invitation = `While you wait, give ${SPIN}`): ThankYouCard => ({
  heading: 'Explore Tivrel:',
  text: isStarted ? 'Dive into Tivrel to check your eligibility for your dream courses.' : invitation,
  button: isStarted ? 'Check eligibility' : 'Try Tivrel',
  target: 'quickMatch',
});

const plan = (cards: ThankYouCard[], addition = ''): ThankYouPlan => ({
  body: `${IN_TOUCH} ${addition}`.trim(),
  cards,
});

const backToTivrel = plan(
  [{ heading: OPPORTUNITIES, text: RECOMMENDATIONS, button: 'Continue on Tivrel', target: 'quickMatch' }],
  'Continue exploring Tivrel in the meanwhile.',
);

type Planner = (inputs: ThankYouInputs) => ThankYouPlan;

/** A lead is asked for documents. `discover` is the card for a student without one, `more` its twin for a lead. */
function byLead(
  { hasOffers, isStarted, hasLead }: ThankYouInputs,
  discover: ThankYouCard,
  more: ThankYouCard,
) {
  if (hasOffers) return plan([tivrel(isStarted), hasLead ? upload('Upload documents') : discover]);
  return plan(hasLead ? [upload('Upload Documents'), more] : [discover]);
}

const fromHome: Planner = ({ hasOffers, isStarted }) =>
  plan(hasOffers ? [tivrel(isStarted), courses('Explore more courses')] : [courses('Discover Courses')]);

const fromCourse: Planner = (inputs) =>
  byLead(inputs, courses('Discover courses'), courses('Explore more courses'));

const fromInstitution: Planner = (inputs) => {
  const card = (heading: string, button: string): ThankYouCard => ({
    heading,
    text: `Explore courses from ${inputs.institutionName}`,
    button,
    target: 'institutionCourses',
    isClickStreamed: true,
  });
  const besideTivrel = inputs.isStarted ? 'Discover courses:' : OPPORTUNITIES;
  const discover = card(inputs.hasOffers ? besideTivrel : 'Discover courses', 'Discover courses');
  return byLead(inputs, discover, card('Discover courses:', 'Explore more courses'));
};

const fromScholarship: Planner = (inputs) => {
  const card = (button: string): ThankYouCard => ({
    heading: 'Discover scholaships:',
    text: `Explore more scholarships from ${inputs.scholarshipInstitution}`,
    button,
    target: 'scholarshipSearch',
  });
  return byLead(inputs, card('Browse scholarships'), card('Explore more scholarships'));
};

const fromFailedOffer: Planner = ({ hasOffers, isStarted }) => {
  if (!hasOffers) return plan([courses('Discover courses', false)]);
  const text =
    "Don't worry if you didn't get your Tivrel offer yet, there are a lot of other options for you.";
  return plan([{ ...tivrel(isStarted), heading: 'Check eligibility:', text }, upload('Upload documents')]);
};

const fromDocuments: Planner = ({ hasOffers, isStarted }) =>
  plan(
    hasOffers
      ? [tivrel(isStarted, `Give ${SPIN}`), courses('Discover courses', !isStarted)]
      : [courses('Discover courses')],
    "Please wait for sometime while we're preparing the list of documents you've to upload.",
  );

const toIntake = plan(
  [{ heading: OPPORTUNITIES, text: RECOMMENDATIONS, button: 'Go to Intake selection', target: 'intake' }],
  'Continue with your application process.',
);

const PLANNERS: Record<string, Planner | undefined> = {
  from_home: fromHome,
  nba_blue_box: fromHome,
  course_apply_with_uvo: fromCourse,
  progress_tracker: fromCourse,
  new_hamburger: fromCourse,
  institution_profile_apply_with_uvo: fromInstitution,
  scholarship: fromScholarship,
  oip_failure: fromFailedOffer,
  tivrel_no_course_available: ({ hasOffers }) =>
    plan([...(hasOffers ? [upload('Upload Documents')] : []), courses('Discover courses')]),
  dms_no_lead: fromDocuments,
  tivrel_welcome: ({ hasOffers }) => (hasOffers ? backToTivrel : plan([courses('Discover courses', false)])),
  sam_intake_selection: ({ hasOffers }) => (hasOffers ? backToTivrel : toIntake),
};

/** The next steps after an enquiry. Null for a source that has none of its own. */
export const thankYouPlan = (inputs: ThankYouInputs): ThankYouPlan | null =>
  PLANNERS[inputs.source ?? '']?.(inputs) ?? null;
