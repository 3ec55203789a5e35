import { inject, Injectable } from '@angular/core';
import { combineLatest, type Observable } from 'rxjs';
import { AppConstants } from '../configuration/app-constants';
import { KeyValueStorage } from '../storage/key-value-storage';
import { local } from '../storage/text-store';
import { isBlankOrNull } from '../validation/blank';
import { LabelPropertiesService } from './label-properties.service';
import { type LabelOverrides, Labels } from './labels';
import { answerOf } from '../http/answer-of';
import { reportFailure } from '../diagnostics/report-failure';

/** The effective label version: the backend's if it is newer than the build's. */
export function effectiveVersion(stored: number | string | null): number | string {
  return stored && Number(stored) > AppConstants.appVersion ? stored : AppConstants.appVersion;
}

@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly labels = inject(Labels);
  private readonly labelProperties = inject(LabelPropertiesService);
  private readonly storage = inject(KeyValueStorage);

  /** The language last chosen. */
  selected = '';

  getLableForkey(key: string): Observable<string>;
  getLableForkey(keys: string[]): Observable<Record<string, string>>;
  getLableForkey(keys: string | string[]): Observable<string | Record<string, string>> {
    if (typeof keys === 'string') return this.labels.text$(keys);
    return combineLatest(Object.fromEntries(keys.map((key) => [key, this.labels.text$(key)])));
  }

  /** Downloads the overrides of the stored label version. A failure keeps the current ones. */
  async updateTranslation(): Promise<void> {
    const version = await this.storage.get('app_version');
    try {
      const answer = await answerOf(
        this.labelProperties.getLabelProperties(local.get('mobileID'), local.get('displayUid')),
      );
      if (isBlankOrNull(answer.labels)) return;
      const overrides = JSON.parse(answer.labels) as LabelOverrides;
      this.install(overrides);
      void this.storage.set('updatedTranslations', overrides);
      if (version !== null) void this.storage.set('translationUpdatedVersion', version);
    } catch (error) {
      reportFailure('Loading the label overrides', error);
    }
  }

  /** Applies the stored overrides if they belong to the current label version. */
  async setTranslation(): Promise<void> {
    const [appVersion, overrides, overridesVersion] = await Promise.all([
      this.storage.get('app_version'),
      this.storage.get('updatedTranslations'),
      this.storage.get('translationUpdatedVersion'),
    ]);
    if (overrides && String(overridesVersion) === String(effectiveVersion(appVersion)))
      this.install(overrides);
    else this.labels.overridesInForce = false;
  }

  getLanguages(): { text: string; value: string }[] {
    return [
      { text: 'English', value: 'en' },
      { text: 'Chinese', value: 'ac' },
    ];
  }

  /** A language without bundled labels keeps the current ones. */
  async setLanguage(code: string): Promise<void> {
    this.selected = code;
    void this.storage.set('SELCTED_LANGUAGE', code);
    try {
      await this.labels.load(code);
    } catch (error) {
      reportFailure(`Loading the labels for "${code}"`, error);
    }
  }

  /** Applies the language that the student chose earlier. */
  async setAppLanguage(): Promise<void> {
    const chosen = await this.storage.get('SELCTED_LANGUAGE');
    if (chosen) await this.setLanguage(chosen);
  }

  private install(overrides: LabelOverrides): void {
    this.labels.overrides = overrides;
    this.labels.overridesInForce = true;
  }
}
