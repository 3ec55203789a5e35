import type { AnsweredQuestions } from '../../src/wire/offers';
import type { OipQualificationRecord } from '../../src/wire/qualifications';
import { perStudent } from '../students';

export interface Offer {
  oipId: string;
  courseId: string;
  /** The start date that the student chose, as the catalogue writes it. */
  intake: string;
  oipEngineStatus: 'OIP_ISSUED' | 'OIP_ISSUED_CONDITIONS';
}

/** A student's answers to the offer questionnaires, and the offers that they have led to. */
export const qualificationsOf = perStudent(() => ({
  stored: {} as OipQualificationRecord,
  /** By form: each questionnaire resumes from its own list. */
  answered: new Map<string, AnsweredQuestions>(),
  /** By course id: how far the check has come. */
  progress: new Map<string, 'SUMMARY' | 'DETAILED'>(),
  /** The ids of the courses that have refused the student. */
  refused: new Set<string>(),
  /** The personal details have been sent once, so later checks only ask for the terms. */
  hasSentDetails: false,
  offers: [] as Offer[],
}));

/** The value at a dotted path of the record. */
export const valueAt = (record: OipQualificationRecord, path: string): unknown =>
  path
    .split('.')
    .reduce<unknown>((node, name) => (node as Record<string, unknown> | undefined)?.[name], record);

export const studyCountryOf = (record: OipQualificationRecord): string =>
  record.oipAcademicQualifications?.studyCountry.split('-')[0] ?? '';
