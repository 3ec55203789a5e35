import { inject, Injectable } from '@angular/core';
import type { OipQualificationRecord } from '@wire/qualifications';
import { local } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';
import { QualificationCountry } from '../preferences/qualification-country';
import { degreeTemplate } from './templates';

/** Country code and name of a `studyCountry`. Names have hyphens too: "GW-Guinea-Bissau". */
export function splitStudyCountry(studyCountry: string): [code: string, name: string] {
  const hyphen = studyCountry.indexOf('-');
  return hyphen < 0 ? [studyCountry, ''] : [studyCountry.slice(0, hyphen), studyCountry.slice(hyphen + 1)];
}

/** Whether the record on the phone holds an answer that the backend has not accepted yet. */
export const hasUnsavedAnswers = (): boolean => local.get('unsavedAnswers') === 'true';

const newerOf = (fetched: OipQualificationRecord): OipQualificationRecord =>
  (hasUnsavedAnswers() && local.readJson<OipQualificationRecord>('formInpayjson')) || fetched;

/** Stores the student's qualification answers on the phone, where the questionnaires continue from them. */
@Injectable({ providedIn: 'root' })
export class QualificationRecord {
  private readonly country = inject(QualificationCountry);

  /** Stores the backend's record, unless the one on the phone is newer. */
  keep(fetched: OipQualificationRecord): void {
    this.keepCountry(fetched);
    local.set('formInpayjson', JSON.stringify(newerOf(fetched)));
  }

  /** Like `keep`, for the record's country alone. */
  keepCountry(fetched: OipQualificationRecord): void {
    const studyCountry = newerOf(fetched).oipAcademicQualifications?.studyCountry;
    if (isBlankOrNull(studyCountry)) return;
    const [issuedCountry_id, issuedCountry_name] = splitStudyCountry(studyCountry);
    void this.country.keep({ issuedCountry_id, issuedCountry_name });
  }

  /** Like `keep`, but an empty response never replaces stored answers; with none stored it returns the template. */
  keepOrStart(answer: OipQualificationRecord): void {
    if (!isBlankOrNull(answer)) this.keep(answer);
    else if (isBlankOrNull(local.get('formInpayjson')))
      local.set('formInpayjson', JSON.stringify(degreeTemplate()));
  }
}
