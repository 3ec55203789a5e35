import type { AnsweredQuestions } from '../../src/wire/offers';
import type { OipQualificationRecord } from '../../src/wire/qualifications';
import { perStudent } from '../students';

/** A student's answers to the offer questionnaires, and the offers that they have led to. */
export const qualificationsOf = perStudent(() => ({
  stored: {} as OipQualificationRecord,
  answered: [] as AnsweredQuestions,
  offers: [] as string[],
}));
