import { seededQualification } from '../../student/qualifications/templates';
import { isBlankOrNull } from '../../base/validation/blank';
import type { OipQualificationRecord } from '@wire/qualifications';

interface KnownOfStudent {
  /** The study level that the student has just chosen. */
  localLevel: string;
  /** The level that the backend had before; empty when it has none or the request failed. */
  serverLevel: string;
  /** The qualification answers that the backend holds, {} for none; null when they could not be read. */
  stored: OipQualificationRecord | null;
}

/**
 * The record in which the country of the highest qualification is saved; null when there is none for this student.
 * Saving replaces what the backend has: a template is sent only for a new level, or where there are no answers.
 */
export function countryRecord({
  localLevel,
  serverLevel,
  stored,
}: KnownOfStudent): OipQualificationRecord | null {
  if (serverLevel && serverLevel !== localLevel) return seededQualification(localLevel);
  if (!stored) return null;
  if (isBlankOrNull(stored))
    return ['Undergraduate', 'Postgraduate'].includes(localLevel) ? seededQualification(localLevel) : null;
  const { oipAcademicQualifications: academic, oipEnglishLanguageProficiencyTestResults: english } = stored;
  if (academic && english) return stored;
  if (localLevel !== 'Postgraduate') return null;
  const blank = seededQualification(localLevel);
  return {
    ...blank,
    ...stored,
    // A section without answers can also be null.
    oipAcademicQualifications: academic ?? blank.oipAcademicQualifications,
    oipEnglishLanguageProficiencyTestResults: english ?? blank.oipEnglishLanguageProficiencyTestResults,
  };
}
