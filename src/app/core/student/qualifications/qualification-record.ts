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

/** Stores the student's qualification answers on the phone, where the questionnaires continue from them. */
@Injectable({ providedIn: 'root' })
export class QualificationRecord {
  private readonly country = inject(QualificationCountry);

  keep(record: OipQualificationRecord): void {
    this.keepCountry(record);
    local.set('formInpayjson', JSON.stringify(record));
  }

  /** Like `keep`, for the record's country alone. */
  keepCountry({ oipAcademicQualifications }: OipQualificationRecord): void {
    const studyCountry = oipAcademicQualifications?.studyCountry;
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
