import type { OipQualificationRecord } from '../../src/wire/qualifications';
import type { Course } from '../courses/catalogue';
import { studyCountryOf, valueAt } from './qualifications';
import { ENGLISH } from './question-builders';
import { DEGREES, IB } from './questions';
import { LETTER_GRADES } from './subject-lists';

/** What a course asks of its applicants. */
interface EntryRules {
  /** Every other kind of grade is converted to this. */
  minPercentage: number;
  minIelts: number;
  minToefl: number;
  maxBacklogs: number;
  /** Students who are in one of these countries get no offer in principle. */
  excludedCountries: string[];
}

/** Qualification countries for which no institution has set up rules. */
export const hasRulesFor = (country: string): boolean => !['BR', 'CO', 'MX', 'PE'].includes(country);
/** Qualification countries for which the questionnaires are switched off. */
export const isEnabledFor = (country: string): boolean => !['MM', 'UZ'].includes(country);

const EXCLUSIONS: Record<string, string[]> = { I109: ['NG', 'GH'] };

/** The higher an institution ranks, the more it asks. */
export function entryRules({ institution, level }: Course): EntryRules {
  const ranking = institution.ranking ?? Infinity;
  const tier = Number(ranking <= 200) + Number(ranking <= 100);
  return {
    minPercentage: (level === 'Postgraduate' ? 55 : 60) + tier * 5,
    minIelts: tier ? 6.5 : 6,
    minToefl: tier ? 90 : 80,
    maxBacklogs: 10 - tier * 3,
    excludedCountries: EXCLUSIONS[institution.id] ?? [],
  };
}

const DEGREE_CLASSES: Record<string, number> = { 1: 75, 2: 65, 3: 55, 4: 45 };

/** The student's grade in percent; NaN while it is unknown. */
function percentageOf({ oipAcademicQualifications: academic }: OipQualificationRecord): number {
  const { gradeType, finalGradeAchieved, rank = '' } = academic?.gradeDetails ?? {};
  if (finalGradeAchieved) {
    if (gradeType === 'degreeClass') return DEGREE_CLASSES[rank] ?? NaN;
    return Number(finalGradeAchieved) * (gradeType === 'gpa10PointScale' ? 10 : 1);
  }
  const scale = academic?.qualificationType === IB ? 100 / 7 : 1;
  const scores = [academic?.subjectwiseScore, academic?.subjectwiseSLScore]
    .flat()
    .flatMap((row) =>
      typeof row === 'object' ? [LETTER_GRADES[row.score] ?? Number(row.score) * scale] : [],
    );
  return scores.reduce((sum, score) => sum + score, 0) / scores.length;
}

function englishResult(record: OipQualificationRecord, rules: EntryRules): 'passed' | 'failed' | 'missing' {
  const test = record.oipEnglishLanguageProficiencyTestResults?.englishTestType?.[0] ?? '';
  const needed = { ielts: rules.minIelts, toefl: rules.minToefl }[test];
  const score = valueAt(record, `${ENGLISH}.${test}.overallScore`);
  if (needed === undefined || !score) return 'missing';
  return Number(score) >= needed ? 'passed' : 'failed';
}

/** The basic check: the kind of qualification, the grade and the English score. */
export function meetsSummaryRules(record: OipQualificationRecord, course: Course): boolean {
  const rules = entryRules(course);
  const type = record.oipAcademicQualifications?.qualificationType ?? '';
  return (
    hasRulesFor(studyCountryOf(record)) &&
    (course.level === 'Undergraduate' || DEGREES.includes(type)) &&
    percentageOf(record) >= rules.minPercentage &&
    englishResult(record, rules) !== 'failed'
  );
}

/** The full check. Without an English test the offer is conditional. */
export function judge(record: OipQualificationRecord, course: Course): 'refused' | 'conditional' | 'met' {
  const rules = entryRules(course);
  const { studyStatus, numberOfBacklogsOrRetakes } = record.oipAcademicQualifications ?? {};
  const isOut = studyStatus === 'Discontinued' || Number(numberOfBacklogsOrRetakes || 0) > rules.maxBacklogs;
  if (isOut || !meetsSummaryRules(record, course)) return 'refused';
  return studyStatus === 'Completed' && englishResult(record, rules) === 'passed' ? 'met' : 'conditional';
}
