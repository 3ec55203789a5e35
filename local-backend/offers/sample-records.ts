/*
 * Supplies a filled-in qualification record that a caller can vary in its academic part and its
 * IELTS score. Scores and counts are strings, as the answers are stored.
 */
import type { OipAcademicQualifications, OipQualificationRecord } from '../../src/wire/qualifications';

/** The complete answers of a Nigerian graduate. Unchanged, they meet the rules of every postgraduate course. */
export function graduateRecord(
  academic: Partial<OipAcademicQualifications> = {},
  ieltsScore = '7.5',
): OipQualificationRecord {
  const english = {
    id: '',
    englishTestType: ['ielts'],
    ielts: { testStatus: 'Completed', overallScore: ieltsScore, testDate: '2025-03-01' },
  };
  // The spread of `academic` is shallow: a caller that passes `gradeDetails` replaces the whole
  // object and has to give the grade type along with the grade.
  return {
    oipAcademicQualifications: {
      id: '',
      studyCountry: 'NG-Nigeria',
      qualificationType: "Bachelor's Degree",
      qualificationTitle: 'BSc Computer Science',
      institution: 'U1',
      majorSubjects: ['Computer Science'],
      studyStatus: 'Completed',
      startDate: '2020-09-01',
      graduationDate: '2024-06-01',
      numberOfBacklogsOrRetakes: '0',
      numberOfBacklogsRetakesInLast2Years: '0',
      gradeDetails: { gradeType: 'percentage', finalGradeAchieved: '78', rank: '0' },
      ...academic,
    },
    oipAdmissionTestDetails: { id: '' },
    oipEnglishLanguageProficiencyTestResults: english,
    eventSource: 'Pathora APP',
  };
}
