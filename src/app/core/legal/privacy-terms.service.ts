import { Injectable } from '@angular/core';
import type { LegalText, LegalTextRequest } from '@wire/legal';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../http/http-base.service';

@Injectable({ providedIn: 'root' })
export class PrivacyTermsService extends HttpBaseService {
  termsOfUsageAPI(mobileID: string | null, login: string | null): Observable<LegalText> {
    return this.legalText(this.apiEndpoint.termsUsageEndpoint(), 'TERMSANDCONDITION', mobileID, login);
  }

  privacyPolicyAPI(mobileID: string | null, login: string | null): Observable<LegalText> {
    return this.legalText(this.apiEndpoint.privacyPolicyEndpoint(), 'PRIVACYPOLICY', mobileID, login);
  }

  picsPolicyAPI(mobileID: string | null, login: string | null): Observable<LegalText> {
    return this.legalText(this.apiEndpoint.picsPolicyEndpoint(), 'PICS', mobileID, login);
  }

  private legalText(
    url: string,
    pageType: LegalTextRequest['pageType'],
    mobileID: string | null,
    login: string | null,
  ): Observable<LegalText> {
    const request: LegalTextRequest = { pageType, lang: 'en', login, mobileID };
    return this.post(url, request, this.options);
  }
}
