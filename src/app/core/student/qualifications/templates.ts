import type { OipQualificationRecord } from '@wire/qualifications';

/**
 * The initial records for a student's qualification answers. Each call creates a new one, since answers are written
 * into it. The backend expects the fields in this order.
 */
export const undergraduateTemplate = (): OipQualificationRecord => ({
  oipAcademicQualifications: {
    id: '',
    studyCountry: '',
    qualificationType: '',
    issuingCertificate: '',
    studyStatus: '',
    graduationDate: '',
    studyLanguage: '',
    numberOfSubjects: '',
    gradeDetails: { gradeType: '' },
    subjectwiseScore: '',
  },
  oipEnglishLanguageProficiencyTestResults: { id: '' },
  eventSource: 'Pathora APP',
});

/** For degree holders; also the default. */
export const degreeTemplate = (): OipQualificationRecord => ({
  oipAcademicQualifications: {
    id: '',
    studyCountry: '',
    qualificationType: '',
    qualificationTitle: '',
    institution: '',
    majorSubjects: [''],
    startDate: '',
    graduationDate: '',
    durationYears: '',
    studyLanguage: '',
    studyMode: '',
    studyStatus: '',
    requestedCreditTransfer: '',
    isHonoursDegree: '',
    numberOfBacklogsOrRetakes: '',
    gradeDetails: { gradeType: '', finalGradeAchieved: '', rank: '' },
  },
  oipAdmissionTestDetails: { id: '' },
  oipEnglishLanguageProficiencyTestResults: { id: '' },
  eventSource: 'Pathora APP',
});

export const qualificationTemplate = (level: string): OipQualificationRecord =>
  level === 'Undergraduate' ? undergraduateTemplate() : degreeTemplate();

/** The first record that the backend gets for a study level: its template with the usual qualification type. */
export function seededQualification(
  level: string,
  { id = '', studyCountry = '' } = {},
): OipQualificationRecord {
  const record = qualificationTemplate(level);
  const qualificationType =
    level === 'Undergraduate' ? 'International Baccalaureate (IB)' : "Bachelor's Degree";
  return {
    ...record,
    oipAcademicQualifications: { ...record.oipAcademicQualifications, id, studyCountry, qualificationType },
    oipEnglishLanguageProficiencyTestResults: { id },
    ...(record.oipAdmissionTestDetails && { oipAdmissionTestDetails: { id } }),
  };
}
