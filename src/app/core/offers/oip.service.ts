import { inject, Injectable } from '@angular/core';
import type { OipSubmitRequest, OipSubmitResponse } from '@wire/offers';
import type { OipQualificationRecord } from '@wire/qualifications';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../http/http-base.service';
import { GetUDIDService } from '../identity/get-udid.service';
import { session } from '../storage/text-store';

/** Offers in principle: conditional decisions that the backend works out from the student's answers. */
@Injectable({ providedIn: 'root' })
export class OipService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);

  submitOipFormData(request: OipSubmitRequest): Observable<OipSubmitResponse> {
    return this.post(this.apiEndpoint.submitOipForm(), request, this.options);
  }

  /** The answers that the backend holds of the student; an empty record when there are none. */
  getOipJson(): Observable<OipQualificationRecord> {
    const ids = { ...this.getUDIDService.snakeIds(), correlation_id: session.get('correlation_id') };
    return this.get(this.apiEndpoint.getOipJson(ids), this.options);
  }
}
