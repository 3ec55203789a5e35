import type { OipOption } from '@wire/offers';
import { FIELD, idOf, kindOf, QUALIFICATION, type Question } from './question';
import { firstOf } from './record';

/** The selects whose answer is recorded by its code. */
const CODED_SELECTS: string[] = [
  FIELD.duration,
  FIELD.gradeType,
  FIELD.englishTest,
  FIELD.admissionTest,
  FIELD.admissionGrade,
];
const CODED_FIELDS: string[] = [...CODED_SELECTS, FIELD.institution, FIELD.certificate];

const INDONESIAN_DEGREES = ['Sarjana (S1)', 'Diploma IV - Sarjana sains terapan'];

/** What undergraduates are not offered, by qualification country. */
const HIDDEN_QUALIFICATIONS: Record<string, string[] | undefined> = {
  ID: INDONESIAN_DEGREES,
  MY: [...INDONESIAN_DEGREES, QUALIFICATION.upperSecondary],
};
const HIDDEN_GRADE_TYPES: Record<string, string[] | undefined> = {
  MY: ['Letter Grade (A to D)', 'Letter Grade (A+ to E)'],
};

const REFUSED_CERTIFICATES = [
  'West African Senior Secondary Certificate of Education (WASSCE)',
  'Senior School Certificate Examination (SSCE)',
  'General Secondary Education Certificate (Tawjihiyya or Thanawiyya Al-A’ama)',
];

const IB_SUBJECTS = 6;

export const isChoice = (question: Question): boolean =>
  ['SELECT_BOX', 'RADIO_BUTTON', 'AJAX', 'AJAX_COMBOBOX'].includes(kindOf(question));

/** What tells a question's options apart. Where texts are recorded, the code may be a mere rank, which two can share. */
export const keyOf = ({ mappingField }: Question, option: OipOption): string =>
  CODED_FIELDS.includes(mappingField) ? idOf(option) : option.option_desc;

/** What the record holds for a chosen option: its text, its code, or both. */
export const storedChoice = (question: Question, option: OipOption): string =>
  question.mappingField === FIELD.language
    ? `${option.option_value}-${option.option_desc}`
    : keyOf(question, option);

/** The option that a stored answer stands for. Answers from other systems may be in any of the three forms. */
export function optionOfAnswer(question: Question, answer: unknown): OipOption | undefined {
  const [text, options] = [firstOf(answer), question.options ?? []];
  if (!text) return undefined;
  const name = question.mappingField === FIELD.language ? text.slice(text.indexOf('-') + 1) : text;
  return (
    options.find((option) => storedChoice(question, option) === text) ??
    options.find((option) => idOf(option) === text || option.option_desc === name)
  );
}

interface ChoiceContext {
  level: string;
  /** The code of the qualification country. */
  country: string;
  /** For IB students: how many subjects they take at higher level. */
  higherLevelCount?: number;
}

/** The options that the student can choose from. */
export function offeredOptions(question: Question, context: ChoiceContext): readonly OipOption[] {
  const { level, country, higherLevelCount } = context;
  const { mappingField, options = [] } = question;
  if (kindOf(question) !== 'SELECT_BOX') return options;
  const hidden = (CODED_SELECTS.includes(mappingField) ? HIDDEN_GRADE_TYPES : HIDDEN_QUALIFICATIONS)[country];
  const suitsLevel = ({ option_desc }: OipOption) =>
    level !== 'UG' || !(option_desc.includes("Bachelor's Degree") || hidden?.includes(option_desc));
  const addsUp = ({ option_value }: OipOption) =>
    mappingField !== FIELD.standardLevelCount ||
    higherLevelCount === undefined ||
    Number(option_value) + higherLevelCount === IB_SUBJECTS;
  return options.filter((option) => !option.hiddenFlag && suitsLevel(option) && addsUp(option));
}

/** Offers in principle can't be worked out from these certificates yet. */
export const isCertificateRefused = (type: string, certificate: string, country: string): boolean =>
  type === QUALIFICATION.upperSecondary &&
  ['AE', 'NG'].includes(country) &&
  REFUSED_CERTIFICATES.includes(certificate);
