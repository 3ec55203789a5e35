import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from './analytics/analytics.service';
import type { LegalTextKind } from './legal/legal-text.component';
import { SessionOverlay } from './overlay/loading-overlay';
import { Popups } from './overlay/popups';
import { checkPreferences } from './preferences/study-preferences';
import { type LogoutMode, SessionEnd } from './session/session-end';
import { KeyValueStorage } from './storage/key-value-storage';
import { local } from './storage/text-store';
import { isBlankOrNull } from './validation/blank';

export interface IssuedCountry {
  issuedCountry_id: string;
  issuedCountry_name: string;
}

/** Operations that screens of every area share and that show nothing of their own but popups. */
@Injectable({ providedIn: 'root' })
export class UtilityService {
  private readonly overlay = inject(SessionOverlay);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly analytics = inject(AnalyticsService);
  private readonly popups = inject(Popups);
  private readonly storage = inject(KeyValueStorage);

  /** The country that issued the student's highest qualification, as `countryAndLocation` last found it. */
  issuedCountry: IssuedCountry = { issuedCountry_id: '', issuedCountry_name: '' };

  showLoaderUtility(type?: string): Promise<HTMLIonLoadingElement> {
    return this.overlay.show(type);
  }

  hideLoader(): Promise<void> {
    return this.overlay.hide();
  }

  logoutUser(mode?: LogoutMode): Promise<void> {
    return this.sessionEnd.end(mode);
  }

  firebaseCommonMethod(
    event: string,
    Category?: string,
    Label?: string,
    Action?: string,
    pagename?: string,
  ): void {
    this.analytics.logEvent(event, { Category, Label, Action, pagename });
  }

  async checkPreferences(): Promise<ReturnType<typeof checkPreferences>> {
    return checkPreferences(await this.storage.get('UserPreferences'));
  }

  async getGeoLocation(): Promise<{ countryCode: string | null; countryName: string | null }> {
    return {
      countryCode: await this.storage.get('countryCode'),
      countryName: await this.storage.get('siteId'),
    };
  }

  /** Fills `issuedCountry` from the first source that knows it; without one the field keeps its value. */
  async countryAndLocation(): Promise<void> {
    const answered = (await this.storage.get('issuedCountry'))?.issuedCountry[0];
    const code = local.get('preOipCountryCode');
    const name = local.get('preOipCountryName');
    const { countryCode, countryName } = await this.getGeoLocation();
    if (answered) this.issuedCountry = answered;
    else if (!isBlankOrNull(code) && !isBlankOrNull(name)) {
      this.issuedCountry = { issuedCountry_id: code, issuedCountry_name: name };
    } else if (!isBlankOrNull(countryCode) && !isBlankOrNull(countryName)) {
      this.issuedCountry = { issuedCountry_id: countryCode, issuedCountry_name: countryName };
    }
  }

  privacyPolicy(): Promise<void> {
    return this.openLegalText('privacy', 'Privacy policy');
  }

  termsConditions(): Promise<void> {
    return this.openLegalText('terms', 'Terms & Conditions');
  }

  showPics(): Promise<void> {
    return this.openLegalText('pics', 'PICS');
  }

  private async openLegalText(kind: LegalTextKind, label: string): Promise<void> {
    const { LegalTextComponent } = await import('./legal/legal-text.component');
    await this.popups.showModal(LegalTextComponent, { label, inputs: { kind } });
  }
}
