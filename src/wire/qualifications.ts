import { list, optional, record, text, Type, type Static } from './record';

/** One row of a list of subjects. For some qualifications the list holds the cells themselves, one after the other. */
export const OipSubjectRow = record({
  subject: text,
  score: text,
  rank: optional(text),
  subjectStatus: optional(text),
  completionDate: optional(text),
});
export type OipSubjectRow = Static<typeof OipSubjectRow>;

const subjectRows = optional(Type.Union([text, list(Type.Union([OipSubjectRow, text]))]));
const answer = optional(text);

// The backend's questions name the fields that their answers fill, so these three parts can hold more than the app knows.
export const OipAcademicQualifications = Type.Object({
  id: text,
  /** The country's code, a hyphen and its name. */
  studyCountry: text,
  qualificationType: answer,
  issuingCertificate: answer,
  qualificationTitle: answer,
  institution: answer,
  majorSubjects: optional(list(text)),
  startDate: answer,
  graduationDate: answer,
  durationYears: answer,
  studyLanguage: answer,
  studyMode: answer,
  studyStatus: answer,
  requestedCreditTransfer: answer,
  isHonoursDegree: answer,
  numberOfBacklogsOrRetakes: answer,
  numberOfBacklogsRetakesInLast2Years: answer,
  applicableGrade: answer,
  numberOfSubjects: answer,
  numberOfSubsidiarySubjects: answer,
  numberOfSLSubjects: answer,
  subjectwiseScore: subjectRows,
  subjectwiseSubsidiaryScore: subjectRows,
  subjectwiseSLScore: subjectRows,
  gradeDetails: optional(Type.Object({ gradeType: answer, finalGradeAchieved: answer, rank: answer })),
});
export type OipAcademicQualifications = Static<typeof OipAcademicQualifications>;

/** Besides these fields, an object with the results under each chosen test's name. */
export const OipEnglishTests = Type.Object({ id: text, englishTestType: optional(list(text)) });
export const OipAdmissionTests = Type.Object({
  id: text,
  admissionTestType: optional(list(text)),
  applicableGrade: answer,
});

/** The student's qualifications, as the offer questionnaires ask for them. Without any answer: an empty object. */
export const OipQualificationRecord = record({
  oipAcademicQualifications: optional(OipAcademicQualifications),
  oipAdmissionTestDetails: optional(OipAdmissionTests),
  oipEnglishLanguageProficiencyTestResults: optional(OipEnglishTests),
  eventSource: optional(text),
});
export type OipQualificationRecord = Static<typeof OipQualificationRecord>;
