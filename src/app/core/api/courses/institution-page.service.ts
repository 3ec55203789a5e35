import { Injectable } from '@angular/core';
import type { ShortlistRequest } from '@wire/courses';
import { type Observable, Subject, tap } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';

@Injectable({ providedIn: 'root' })
export class InstitutionPageService extends HttpBaseService {
  private readonly shortlistSaved = new Subject<ShortlistRequest>();
  /** Each shortlist request that has succeeded. */
  readonly shortlistSaved$ = this.shortlistSaved.asObservable();

  /** A non-empty response means that the action was recorded. */
  addRemoveShortList(request: ShortlistRequest): Observable<unknown> {
    return this.post(this.apiEndpoint.addRemoveShortListEndPoint(), request, this.options).pipe(
      tap((answer) => {
        if (answer) this.shortlistSaved.next(request);
      }),
    );
  }

  getInstitutionDetailsApi(body: unknown, id: string): Observable<unknown> {
    return this.post(this.apiEndpoint.getInstitutionEndpoint(id), body, this.options);
  }

  /** The components of an institution's or a course's page that the body names. */
  getInstitutionCouserData(body: unknown, id: string, kind: 'institution' | 'course'): Observable<unknown> {
    const url =
      kind === 'institution'
        ? this.apiEndpoint.getInstitutionProfileDataEndpoint(id)
        : this.apiEndpoint.getCourseDataEndpoint(id);
    return this.post(url, body, this.options);
  }
}
