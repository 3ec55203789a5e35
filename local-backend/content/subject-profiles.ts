/**
 * Holds the wording about study aims, modules and jobs for each subject area, with a general
 * profile for other names. `profileOf` picks by the exact name of the area and hands out the
 * shared object, so callers must not change it.
 */
interface SubjectProfile {
  /** Completes "You learn to ...". */
  aim: string;
  /**
   * Titles of typical modules; each profile here has three.
   */
  modules: string[];
  jobs: string[];
}

/**
 * The keys match the eight area names in `catalogue.ts`. If an area is renamed there but not here,
 * its pages fall back to the general wording without an error.
 */
const PROFILES: Record<string, SubjectProfile> = {
  'Computer Science': {
    aim: 'design software and draw conclusions from data',
    modules: ['Algorithms and data structures', 'Machine learning', 'Secure systems'],
    jobs: ['Software engineer', 'Data scientist', 'Security analyst'],
  },
  'Medicine and Health': {
    aim: 'care for patients and improve the health of whole communities',
    modules: ['Human physiology', 'Epidemiology', 'Clinical practice'],
    jobs: ['Registered nurse', 'Health policy adviser', 'Clinical researcher'],
  },
  Business: {
    aim: 'lead teams, read accounts and take a product to market',
    modules: ['Corporate finance', 'Marketing strategy', 'Leading organisations'],
    jobs: ['Consultant', 'Financial analyst', 'Brand manager'],
  },
  Engineering: {
    aim: 'design and test the structures and energy systems that cities depend on',
    modules: ['Applied mechanics', 'Materials', 'Sustainable design'],
    jobs: ['Design engineer', 'Site engineer', 'Energy consultant'],
  },
  Law: {
    aim: 'build an argument and apply the law across borders',
    modules: ['Contract law', 'Human rights', 'International trade law'],
    jobs: ['Solicitor', 'Compliance officer', 'Legal adviser'],
  },
  'Art and Design': {
    aim: 'take an idea from the first sketch to a finished piece',
    modules: ['Studio practice', 'History of design', 'Digital fabrication'],
    jobs: ['Designer', 'Architectural assistant', 'Art director'],
  },
  Education: {
    aim: 'plan lessons and understand how people learn',
    modules: ['Learning and development', 'Curriculum design', 'Inclusive classrooms'],
    jobs: ['Teacher', 'Learning designer', 'Education officer'],
  },
  Psychology: {
    aim: 'study how people think, feel and behave',
    modules: ['Cognition', 'Social psychology', 'Statistics for psychologists'],
    jobs: ['Assistant psychologist', 'User researcher', 'People adviser'],
  },
};

/**
 * Worded to suit any subject, because it is used for whichever name has no entry above.
 */
const GENERAL: SubjectProfile = {
  aim: 'research a question in depth and present what you find',
  modules: ['Foundations of the subject', 'Research methods', 'Current debates'],
  jobs: ['Researcher', 'Analyst', 'Project manager'],
};

/**
 * Expects the area, not a subject within it: "Medicine and Health" finds its profile, while
 * "Nursing" gets the general one. The `subject` of a course and the `subjectArea` of a guide
 * already hold the area's name.
 */
export const profileOf = (subjectArea: string): SubjectProfile => PROFILES[subjectArea] ?? GENERAL;
