import { Injectable } from '@angular/core';
import type { CamelIds, SnakeIds } from '@wire/identity';
import type {
  DocumentTerms,
  DocumentTermsAcceptance,
  DocumentTermsStatus,
  LegalText,
  LegalTextRequest,
  RewardsTerms,
  RewardsTermsStatus,
} from '@wire/legal';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';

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

  /** The terms of the rewards programme. */
  kestrinPrivacyPolicyAPI(ids: SnakeIds): Observable<RewardsTerms> {
    return this.post(this.apiEndpoint.kestrinZesoraPrivacyPolicyEndPoint(), ids, this.options);
  }

  kestrinLatestTermsPrivacyPolicyAPI(ids: SnakeIds): Observable<RewardsTermsStatus> {
    return this.post(this.apiEndpoint.kestrinZesoraLatestPolicyEndPoint(), ids, this.options);
  }

  /** Accepts the latest rewards terms. */
  kestrinVersionPrivacyPolicyAPI(ids: SnakeIds): Observable<unknown> {
    return this.post(this.apiEndpoint.kestrinZesoraVersionPolicyEndPoint(), ids, this.options);
  }

  uploadDocumentTermsVersionAPI(ids: CamelIds): Observable<DocumentTermsStatus> {
    return this.post(this.apiEndpoint.latestdocumentUploadTermsVersionEndPoint(), ids, this.options);
  }

  uploadDocumentPolicyVersionAPI(acceptance: DocumentTermsAcceptance): Observable<unknown> {
    return this.post(this.apiEndpoint.latestdocumentUploadPolicyVersionEndPoint(), acceptance, this.options);
  }

  uploadDocumentPolicyAPI(ids: CamelIds): Observable<DocumentTerms> {
    return this.post(this.apiEndpoint.latestdocumentUploadPolicyEndPoint(), ids, this.options);
  }

  /** One page of the company's texts, as the backend has it. */
  privacyPolicyContentsApi(request: SnakeIds & { pageId: string }): Observable<unknown> {
    return this.post(this.apiEndpoint.privacyPolicyContentEndPoint(), request, this.options);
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
