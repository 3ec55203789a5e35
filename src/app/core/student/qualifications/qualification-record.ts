import { inject, Injectable } from '@angular/core';
import type { OipQualificationRecord } from '@wire/qualifications';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';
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
  private readonly storage = inject(KeyValueStorage);

  /** Stores the backend's record, unless the one on the phone is newer. */
  keep(fetched: OipQualificationRecord): void {
    const record =
      (hasUnsavedAnswers() && local.readJson<OipQualificationRecord>('formInpayjson')) || fetched;
    const studyCountry = record.oipAcademicQualifications?.studyCountry;
    if (!isBlankOrNull(studyCountry)) {
      const [issuedCountry_id, issuedCountry_name] = splitStudyCountry(studyCountry);
      local.set('preOipCountryCode', issuedCountry_id);
      local.set('preOipCountryName', issuedCountry_name);
      void this.storage.set('issuedCountry', { issuedCountry: [{ issuedCountry_id, issuedCountry_name }] });
    }
    local.set('formInpayjson', JSON.stringify(record));
  }

  /** Like `keep`, but an empty response never replaces stored answers; with none stored it returns the template. */
  keepOrStart(answer: OipQualificationRecord): void {
    if (!isBlankOrNull(answer)) this.keep(answer);
    else if (isBlankOrNull(local.get('formInpayjson')))
      local.set('formInpayjson', JSON.stringify(degreeTemplate()));
  }
}
