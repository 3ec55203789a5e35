import { Injectable } from '@angular/core';
import type { ShortlistRequest } from '@wire/courses';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../http/http-base.service';

@Injectable({ providedIn: 'root' })
export class InstitutionPageService extends HttpBaseService {
  /** A non-empty answer means that the action was recorded. */
  addRemoveShortList(request: ShortlistRequest): Observable<unknown> {
    return this.post(this.apiEndpoint.addRemoveShortListEndPoint(), request, this.options);
  }
}
