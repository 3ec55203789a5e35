/*
 * Defines the qualification questions and puts them together into forms. `groupsOf` picks the
 * school or the degree questions by study level, then cuts them into the stages or the full set
 * that a form needs. Questions that depend on an earlier answer are kept apart in `followUps`, and
 * options refer to them by id. Each `mappingField` is the dotted path in the qualification record
 * where the answer is looked up, so paths and ids have to stay in step with the record and the
 * option references.
 */
import type { OipFormQuestion } from '../../src/wire/offers';
import { homeCountries } from '../profile/choices';
import {
  ACADEMIC,
  ADMISSION,
  ENGLISH,
  type Group,
  group,
  options,
  question,
  range,
} from './question-builders';

/**
 * `completes` compares the stored qualification type with these texts to tell a degree holder from
 * a school leaver, so they must equal the option codes exactly.
 */
export const DEGREES = ["Bachelor's Degree", "Master's Degree"];
export const IB = 'International Baccalaureate (IB)';

/**
 * Questions 207, 212 and 213 share this path. The grade type opens one of them at a time, so they
 * do not compete for it.
 */
const GRADE = `${ACADEMIC}.gradeDetails.finalGradeAchieved`;
/**
 * Names only the columns of a row. The subjects and scores to choose from come from `subjectLists`
 * in a separate request.
 */
const SUBJECT_ROWS = {
  multiValueMapping: { propertyMappings: [{ property: 'subject' }, { property: 'score' }] },
};
const STATUSES = options(['Completed', 'Currently Studying', 'Discontinued']);

/**
 * "#" stands for the country's name. The place in this list becomes the stored code, "U1" to
 * "U10", so a new name in the middle would change what saved answers mean.
 */
const INSTITUTION_NAMES = [
  'National University of #',
  'Open University of #',
  '# Institute of Technology',
  '# College of Business',
  '# College of Medicine',
  'Northern University, #',
  'Southern University, #',
  'Capital City University, #',
  'Riverside Polytechnic, #',
  'Another institution',
];

function institutionsIn(country: string) {
  // An empty or unlisted country still gets a full list of names, with "the Republic" in them.
  const countryName = homeCountries.find(({ code }) => code === country)?.name ?? 'the Republic';
  const names = INSTITUTION_NAMES.map((name, index) => [`U${index + 1}`, name.replace('#', countryName)]);
  return options(Object.fromEntries(names) as Record<string, string>);
}

const degreeType = question(
  201,
  `${ACADEMIC}.qualificationType`,
  'SELECT_BOX',
  'What is your highest qualification?',
  {
    options: options(DEGREES),
    helpText: 'Count a degree that you are still studying for.',
  },
);

/**
 * Each grade type opens the one follow-up with the matching scale: a percentage asks 207, a GPA
 * 212 and a degree class 213.
 */
const degreeGrades = question(
  206,
  `${ACADEMIC}.gradeDetails.gradeType`,
  'SELECT_BOX',
  'How is your degree graded?',
  {
    options: options(
      { percentage: 'Percentage', gpa10PointScale: 'GPA out of 10', degreeClass: 'Degree class' },
      { percentage: [207], gpa10PointScale: [212], degreeClass: [213] },
    ),
  },
);

/**
 * The country changes the institution names, and "IN" adds the mandatory question 211, so the same
 * record can be complete for one country and incomplete for another. The answer "0" to question
 * 208 counts as given because it is a non-empty string. Question 210 can stay empty without
 * holding up the form.
 */
const degreeDetails = (country: string): OipFormQuestion[] => [
  question(202, `${ACADEMIC}.institution`, 'AJAX', 'Where did you study?', {
    options: institutionsIn(country),
    defaultValue: 'Name of your institution',
    helpText: 'Type "uni" to see some examples.',
    maxLength: 100,
  }),
  question(203, `${ACADEMIC}.studyStatus`, 'SELECT_BOX', 'Have you finished your degree?', {
    options: STATUSES,
  }),
  question(204, `${ACADEMIC}.startDate`, 'DATE_PICKER', 'When did you start?'),
  question(205, `${ACADEMIC}.graduationDate`, 'DATE_PICKER', 'When did you finish, or when will you?'),
  question(
    208,
    `${ACADEMIC}.numberOfBacklogsOrRetakes`,
    'RANGE',
    'How many backlogs or retakes have you had?',
    {
      ...range(0, 20, 1),
      helpText: 'Enter 0 if you passed every exam the first time.',
    },
  ),
  question(210, `${ACADEMIC}.qualificationTitle`, 'TEXT_BOX', 'What is your degree called?', {
    defaultValue: 'Title of your degree',
    helpText: 'For example BSc Computer Science. You can leave this empty.',
    maxLength: 100,
    mandatory: false,
  }),
  ...(country === 'IN'
    ? [
        question(
          211,
          `${ACADEMIC}.applicableGrade`,
          'SELECT_BOX',
          'What is the pass mark at your university?',
          {
            options: options({ P35: '35%', P40: '40%', P50: '50%' }),
          },
        ),
      ]
    : []),
];

/**
 * Shares its path with question 201, as a student gets one or the other. Each school type opens
 * its own questions: IB asks for higher and standard level subjects separately, and A levels skip
 * the grade type in 223 because their score list is fixed. "Bachelor's Degree" opens nothing here,
 * but once it is stored, `completes` checks the record against the degree questions instead.
 */
const schoolType = question(
  221,
  `${ACADEMIC}.qualificationType`,
  'SELECT_BOX',
  'What is your highest qualification?',
  {
    options: options(['Standard XII', 'Upper Secondary Education', IB, 'A level', "Bachelor's Degree"], {
      'Standard XII': [223, 224, 225],
      'Upper Secondary Education': [222, 224, 225],
      [IB]: [229, 230, 226, 227],
      'A level': [224, 233, 231],
    }),
  },
);

/**
 * Question 244 has to be optional: an unticked box has a falsy value, which would otherwise count
 * as a missing answer.
 */
const schoolDetails = [
  question(241, `${ACADEMIC}.studyStatus`, 'RADIO_BUTTON', 'Have you finished school?', {
    options: options(['Completed', 'Currently Studying']),
  }),
  question(242, `${ACADEMIC}.graduationDate`, 'DATE_PICKER', 'When did you finish, or when will you?'),
  question(243, `${ACADEMIC}.studyLanguage`, 'SELECT_BOX', 'In which language were you taught?', {
    options: options({ EN: 'English', FR: 'French', HI: 'Hindi', AR: 'Arabic', OT: 'Another language' }),
  }),
  question(244, `${ACADEMIC}.hasStudyGap`, 'CHECKBOX', 'Have you taken a year out since school?', {
    helpText: 'Leave the box empty if you have not.',
    mandatory: false,
  }),
];

/**
 * "None yet" is a full answer that opens nothing. With "ielts", both the band (302) and the test
 * date (303) must be there before the form is complete.
 */
const english = group(2, 'English language score', [
  question(301, `${ENGLISH}.englishTestType`, 'SELECT_BOX', 'Which English test have you taken?', {
    options: options(
      { ielts: 'IELTS', toefl: 'TOEFL', noEnglishTestTaken: 'None yet' },
      { ielts: [302, 303], toefl: [304] },
    ),
  }),
]);

/**
 * Belongs to the "admission" form alone, so a missing admission test does not keep the
 * "quickMatch" check from being complete.
 */
const admission = group(3, 'Admissions score', [
  question(401, `${ADMISSION}.admissionTestType`, 'SELECT_BOX', 'Which admission test have you taken?', {
    options: options({ gmat: 'GMAT', noAdmissionTestTaken: 'None yet' }, { gmat: [402] }),
  }),
]);

/**
 * Each character of `counts` becomes an option, so "234" offers 2, 3 and 4, and a count of 10 or
 * more cannot be written this way. `opens` is keyed by the same digits: in question 231 the counts
 * 1 and 2 open 232, and 0 opens nothing.
 */
const count = (id: number, field: string, label: string, counts: string, opens?: Record<string, number[]>) =>
  question(id, `${ACADEMIC}.${field}`, 'SELECT_BOX', label, { options: options([...counts], opens) });
/**
 * An empty list of rows counts as unanswered. The number of rows is not compared with the count
 * question before it.
 */
const subjects = (id: number, field: string, label: string) =>
  question(id, `${ACADEMIC}.${field}`, 'MULTI_VALUE', label, SUBJECT_ROWS);

/** Asked only after an answer that opens them. */
export const followUps: OipFormQuestion[] = [
  question(207, GRADE, 'RANGE', 'What is your overall percentage?', range(0, 100, 0.01)),
  question(212, GRADE, 'RANGE', 'What is your overall GPA?', range(0, 10, 0.1)),
  question(213, GRADE, 'SELECT_BOX', 'Which class of degree is it?', {
    options: options({
      1: 'First class',
      2: 'Upper second class',
      3: 'Lower second class',
      4: 'Third class',
    }),
  }),
  question(222, `${ACADEMIC}.issuingCertificate`, 'AJAX_COMBOBOX', 'Which certificate do you hold?', {
    defaultValue: 'Name of your certificate',
    options: options(
      {
        C1: 'Senior School Certificate Examination (SSCE)',
        C2: 'National School Leaving Certificate',
        C3: 'Other certificate',
      },
      { C1: [223], C2: [223], C3: [223] },
    ),
  }),
  question(223, `${ACADEMIC}.gradeDetails.gradeType`, 'SELECT_BOX', 'How are your subjects graded?', {
    options: options(
      { percentage: 'Percentage', letterGrade: 'Letter Grade (A to D)' },
      { percentage: [207] },
    ),
  }),
  count(224, 'numberOfSubjects', 'How many subjects did you take?', '123456'),
  subjects(225, 'subjectwiseScore', 'What did you score in each subject?'),
  count(229, 'numberOfSubjects', 'How many higher level subjects did you take?', '34'),
  subjects(230, 'subjectwiseScore', 'What did you score at higher level?'),
  count(226, 'numberOfSLSubjects', 'How many standard level subjects did you take?', '23'),
  subjects(227, 'subjectwiseSLScore', 'What did you score at standard level?'),
  // No option opens it: the A level popup takes its options.
  question(228, `${ACADEMIC}.studyStatus`, 'SELECT_BOX', 'Subject status', { options: STATUSES }),
  subjects(233, 'subjectwiseScore', 'Which A levels did you take?'),
  count(231, 'numberOfSubsidiarySubjects', 'How many AS levels did you take?', '012', { 1: [232], 2: [232] }),
  subjects(232, 'subjectwiseSubsidiaryScore', 'Which AS levels did you take?'),
  question(302, `${ENGLISH}.ielts.overallScore`, 'RANGE', 'What is your overall band?', range(0, 9, 0.5)),
  question(303, `${ENGLISH}.ielts.testDate`, 'DATE_PICKER', 'When did you take the test?'),
  question(304, `${ENGLISH}.toefl.overallScore`, 'RANGE', 'What is your total score?', range(0, 120, 1)),
  question(402, `${ADMISSION}.gmat.totalScore`, 'RANGE', 'What is your total score?', range(200, 800, 10)),
];

/**
 * "summary" and "detailed" are the two stages of the course questionnaire. "quickMatch" asks both
 * at once, so a record that completes it completes each stage too.
 */
export type FormName = 'summary' | 'detailed' | 'quickMatch' | 'academic' | 'english' | 'admission';

/** The qualification questions of a form, for a study level ("UG", else a degree holder) and a qualification country. */
export function groupsOf(form: FormName, level: string | undefined, country: string): Group[] {
  // Only the exact text "UG" gets the school questions. An undefined level falls to the degree
  // questions.
  const [summary, details] =
    level === 'UG' ? [[schoolType], schoolDetails] : [[degreeType, degreeGrades], degreeDetails(country)];
  // Each form has at most one academic group, so they can all use group id 1.
  const academic = (...questions: OipFormQuestion[]) => group(1, 'Academic qualifications', questions);
  return {
    summary: [academic(...summary), english],
    detailed: [academic(...details)],
    quickMatch: [academic(...summary, ...details), english],
    academic: [academic(...summary, ...details)],
    english: [english],
    admission: [admission],
  }[form];
}
