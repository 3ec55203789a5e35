/*
 * Turns a course's entry rules into the requirements that its page shows, worded for the student's
 * country. The thresholds come from entryRules; the table here adds just the local names of
 * certificates and degrees. The level of the course decides which of the two names is used and
 * whether subjects are listed.
 */
import type { EligibilityRecord, TestRequirement } from '../../src/wire/detail-tabs';
import type { Course } from '../courses/catalogue';
import { entryRules } from '../offers/entry-rules';

/** Country, and what its school certificate and its first degree are called. */
const QUALIFICATIONS: Record<string, [country: string, school: string, degree: string]> = {
  BD: ['Bangladesh', 'Higher Secondary Certificate', "Four-year Bachelor's degree"],
  GH: ['Ghana', 'Senior School Certificate', "Bachelor's degree"],
  IN: ['India', 'Standard XII', "Three- or four-year Bachelor's degree"],
  KE: ['Kenya', 'Certificate of Secondary Education', "Bachelor's degree"],
  NG: ['Nigeria', 'Senior School Certificate', "Bachelor's degree with honours"],
  PK: ['Pakistan', 'Higher Secondary School Certificate', "Four-year Bachelor's degree"],
  VN: ['Vietnam', 'Upper Secondary Graduation Diploma', "Bachelor's degree"],
};

/**
 * Every row gets the key 'score', including those such as "Valid for" whose value is a text.
 */
const test = (title: string, ...rows: [string, string | number][]): TestRequirement => ({
  title,
  eligibilityRule: rows.map(([subTitle, score]) => ({ subTitle, key: 'score', score })),
});

/** The requirements that a course states: the same ones by which its offers are judged. */
export function eligibilityOf(course: Course, countryCode: string): EligibilityRecord {
  const { minPercentage, minIelts, minToefl, maxBacklogs } = entryRules(course);
  // A country outside the table gives an empty list here, so both defaults apply. For 'NG' the
  // degree is "Bachelor's degree with honours"; for 'FR' it is "Bachelor's degree".
  const [, school = 'School-leaving certificate', degree = "Bachelor's degree"] =
    QUALIFICATIONS[countryCode] ?? [];
  const isPostgraduate = course.level === 'Postgraduate';
  // With a minimum of 60 and 5 backlogs, a postgraduate course reads "60% or higher, at most 5
  // backlogs" for India and "60% or higher" for other countries.
  const backlogs = isPostgraduate && countryCode === 'IN' ? `, at most ${maxBacklogs} backlogs` : '';
  // The country list holds the whole table, whichever country was asked for. toFixed writes an
  // IELTS score of 6 as "6.0". Spreading false adds nothing, so admissionTestRule is missing
  // altogether unless the title starts with "MBA".
  return {
    appReleasedCountries: {
      title: 'Country of your qualification',
      value: Object.entries(QUALIFICATIONS).map(([country_code, [country]]) => ({ country_code, country })),
    },
    academicQualificationRule: [
      {
        qualification: {
          title: isPostgraduate ? degree : school,
          value: `${minPercentage}% or higher${backlogs}`,
        },
        subjects: {
          title: 'Subjects',
          value: isPostgraduate
            ? [course.subject, 'A related subject', 'Any subject, with work experience']
            : [],
        },
      },
    ],
    englishLanguageProficiencyTestRule: {
      availableEnglishTestRules: ['ielts', 'toefl'],
      ielts: test('IELTS Academic', ['Overall score', minIelts.toFixed(1)], ['Valid for', '2 years']),
      toefl: test('TOEFL iBT', ['Overall score', minToefl], ['Valid for', '2 years']),
    },
    ...(course.title.startsWith('MBA') && {
      admissionTestRule: {
        availableAdmissionTestRules: ['gmat'],
        gmat: test('GMAT', ['Total score', 'No minimum'], ['Needed by', 'Enrolment']),
      },
    }),
  };
}
