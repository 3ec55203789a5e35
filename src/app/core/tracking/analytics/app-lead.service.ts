import { Injectable } from '@angular/core';
import type { FunctionalUserAttributes, FunctionalUserAttributesRequest } from '@wire/user-flags';
import { HttpBaseService } from '../../base/http/http-base.service';
import { answerOf } from '../../base/http/answer-of';
import { reportFailure } from '../../base/diagnostics/report-failure';

@Injectable({ providedIn: 'root' })
export class AppLeadService extends HttpBaseService {
  /** The response, "" for an empty one, undefined when the request failed. */
  async getFunctionalUserAttributes(
    body: FunctionalUserAttributesRequest,
  ): Promise<FunctionalUserAttributes | '' | undefined> {
    const answer = this.post<FunctionalUserAttributes | null>(
      this.apiEndpoint.functionalUserAttributes(),
      body,
      this.options,
    );
    try {
      return (await answerOf(answer)) ?? '';
    } catch (error) {
      reportFailure('Loading the student’s settings', error);
      return undefined;
    }
  }
}
