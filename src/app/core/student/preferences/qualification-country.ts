import { inject, Injectable } from '@angular/core';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import type { KeyValues } from '../../base/storage/keys';
import { local } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';

/** The country that issued the student's highest qualification. */
export interface IssuedCountry {
  issuedCountry_id: string;
  issuedCountry_name: string;
}

/** The country that the questionnaires go by; null when none is stored. */
export function storedCountry(): { code: string; name: string } | null {
  const [code, name] = [local.get('preOipCountryCode'), local.get('preOipCountryName')];
  return isBlankOrNull(code) || isBlankOrNull(name) ? null : { code, name };
}

/**
 * The only place that changes the stored country. Every saved answer carries it along with the student's degree, so it
 * must be the country of that degree: one that was only picked from a list does not count yet.
 */
@Injectable({ providedIn: 'root' })
export class QualificationCountry {
  private readonly storage = inject(KeyValueStorage);

  async keep(country: KeyValues['issuedCountry']['issuedCountry'][number]): Promise<void> {
    local.set('preOipCountryCode', country.issuedCountry_id);
    local.set('preOipCountryName', country.issuedCountry_name);
    await this.storage.set('issuedCountry', { issuedCountry: [country] });
  }

  /** Takes the country in which the phone is, unless another one is known. */
  async assume(country: IssuedCountry): Promise<void> {
    if (isBlankOrNull(await this.storage.get('issuedCountry')) && !storedCountry()) await this.keep(country);
  }

  /** For a student whose check can't go on, and who turns to a counsellor. */
  async forget(): Promise<void> {
    local.remove('preOipCountryCode');
    local.remove('preOipCountryName');
    await this.storage.remove('issuedCountry');
  }
}

export const unknownCountry = (): IssuedCountry => ({ issuedCountry_id: '', issuedCountry_name: '' });

/**
 * The student's answer, else what the offer pages stored, else the current location; empty strings when nothing is
 * known.
 */
export async function qualificationCountry(storage: KeyValueStorage): Promise<IssuedCountry> {
  const answered = (await storage.get('issuedCountry'))?.issuedCountry[0];
  if (!isBlankOrNull(answered)) return answered;
  const stored = storedCountry();
  if (stored) return { issuedCountry_id: stored.code, issuedCountry_name: stored.name };
  const [issuedCountry_id, issuedCountry_name] = [
    await storage.get('countryCode'),
    await storage.get('siteId'),
  ];
  return isBlankOrNull(issuedCountry_id) || isBlankOrNull(issuedCountry_name)
    ? unknownCountry()
    : { issuedCountry_id, issuedCountry_name };
}
