import { inject, Injectable } from '@angular/core';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import type { DocumentMessage } from '@wire/messages';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class DmsInboxDetailService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);

  /** The message about one of the student's documents. */
  getDmsInboxDetail(documentId: string | null): Observable<DocumentMessage | null> {
    const fields = { ...this.getUDIDService.snakeIds(), document_id: documentId };
    return this.get(this.apiEndpoint.dmsinboxDetailEndPoint(fields), this.options);
  }
}
