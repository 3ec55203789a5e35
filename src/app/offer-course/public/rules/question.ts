import type { OipFormQuestion, OipOption, OipShowFormResponse } from '@wire/offers';

export type Question = OipFormQuestion & { groupName: string };

export const ACADEMIC = 'oipAcademicQualifications';
export const ENGLISH = 'oipEnglishLanguageProficiencyTestResults';
export const ADMISSION = 'oipAdmissionTestDetails';

/** The mapping fields that have rules of their own. */
export const FIELD = {
  type: `${ACADEMIC}.qualificationType`,
  institution: `${ACADEMIC}.institution`,
  certificate: `${ACADEMIC}.issuingCertificate`,
  status: `${ACADEMIC}.studyStatus`,
  language: `${ACADEMIC}.studyLanguage`,
  duration: `${ACADEMIC}.durationYears`,
  startDate: `${ACADEMIC}.startDate`,
  endDate: `${ACADEMIC}.graduationDate`,
  gradeType: `${ACADEMIC}.gradeDetails.gradeType`,
  grade: `${ACADEMIC}.gradeDetails.finalGradeAchieved`,
  rank: `${ACADEMIC}.gradeDetails.rank`,
  backlogs: `${ACADEMIC}.numberOfBacklogsOrRetakes`,
  recentBacklogs: `${ACADEMIC}.numberOfBacklogsRetakesInLast2Years`,
  subjectCount: `${ACADEMIC}.numberOfSubjects`,
  subjects: `${ACADEMIC}.subjectwiseScore`,
  standardLevelCount: `${ACADEMIC}.numberOfSLSubjects`,
  standardLevelSubjects: `${ACADEMIC}.subjectwiseSLScore`,
  subsidiaryCount: `${ACADEMIC}.numberOfSubsidiarySubjects`,
  subsidiarySubjects: `${ACADEMIC}.subjectwiseSubsidiaryScore`,
  englishTest: `${ENGLISH}.englishTestType`,
  admissionTest: `${ADMISSION}.admissionTestType`,
  admissionGrade: `${ADMISSION}.applicableGrade`,
} as const;

export const QUALIFICATION = {
  upperSecondary: 'Upper Secondary Education',
  standardXII: 'Standard XII',
  ib: 'International Baccalaureate (IB)',
  aLevel: 'A level',
} as const;

export const kindOf = (question: OipFormQuestion) => question.displayFormat?.value;
/** Labels may carry markup. */
export const plainLabelOf = ({ label }: Question): string => label.replace(/<[^>]*>/g, '');

export const idOf = (option: OipOption): string => String(option.option_value);

const inDisplayOrder = (options: readonly OipOption[]): OipOption[] =>
  [...options].sort((a, b) => Number(a.display_sequence) - Number(b.display_sequence) || 0);

/** A question as the engine takes it: with its group, its options in order, and no null in what is shown or measured. */
export function prepared(question: OipFormQuestion, groupName: string): Question {
  const isOrdered = ['SELECT_BOX', 'RANGE'].includes(kindOf(question));
  const options = (question.options ?? [])
    .map((one) => ({
      ...one,
      option_desc: String(one.option_desc ?? one.option_label ?? one.option_value ?? ''),
    }))
    // The limits of a number are values without a text.
    .filter(({ option_desc }) => option_desc || kindOf(question) === 'RANGE');
  return {
    ...question,
    groupName: groupName ?? '',
    label: question.label ?? '',
    maxLength: question.maxLength || undefined,
    options: isOrdered ? inDisplayOrder(options) : options,
  };
}

/** The questions of a form in the order in which they are asked, and the follow-up questions that answers can open. */
export function questionsOfForm(form: OipShowFormResponse['oip_qualification_form']): {
  questions: Question[];
  followUps: Question[];
} {
  const questions = [form?.items ?? []]
    .flat()
    .flatMap(({ fields }) => (fields?.questions ?? []).map((one) => prepared(one, fields.groupName)))
    .filter(({ mappingField }) => mappingField)
    .sort((a, b) => Number(a.displaySequence) - Number(b.displaySequence) || 0);
  const followUps = (form?.includes?.referenceQuestions ?? []).map(({ question }) =>
    prepared(question, question.groupName ?? ''),
  );
  return { questions, followUps };
}
