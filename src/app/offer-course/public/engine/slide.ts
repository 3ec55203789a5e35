import type { Question } from '../rules/question';
import type { IntakeBlock } from './pre-questions';

export type Slide = { key: string; groupName: string } & (
  | { kind: 'intake'; block: IntakeBlock }
  | { kind: 'country'; question: Question }
  | { kind: 'question'; question: Question }
  // The page draws these itself.
  | { kind: 'notice' }
  | { kind: 'terms' }
  | { kind: 'details'; pageNo: number }
);

/** The element ids of a page, which automation and analytics tools rely on. */
export interface ElementIds {
  title?: string;
  subtitle?: string;
  leave?: string;
  back?: string;
  cancel?: string;
  leadIn?: string;
  arrow?: (slide: Slide) => string;
  next?: (slide: Slide) => string;
  label?: (mappingField: string, slide: Slide) => string;
  help?: (mappingField: string) => string;
}

/** The sub-title of the header, by form type. */
export const FORM_TITLES: Record<string, string | undefined> = {
  PRE_OIP_QUESTIONS: 'Academic qualifications',
  ACADEMIC_EDUCATION: 'Academic qualifications',
  ENGLISH_LANGUAGE_TEST: 'English language score',
  ADMISSION_TEST: 'Admissions score',
};
