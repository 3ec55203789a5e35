import { Injectable } from '@angular/core';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import type { InboxDetailRequest, InboxDetailResponse } from '@wire/messages';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class InboxDetailService extends HttpBaseService {
  /** The message about an offer in principle or about a course. */
  getInboxDetail(request: InboxDetailRequest): Observable<InboxDetailResponse | null> {
    return this.post(this.apiEndpoint.inboxDetailEndPoint(), request, this.options);
  }
}
