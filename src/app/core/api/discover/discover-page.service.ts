import { Injectable } from '@angular/core';
import type { VerificationLinkRequest } from '@wire/account';
import type { NbaBox, NbaBoxRequest } from '@wire/next-action';
import { filter, type Observable, switchMap, take } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';

@Injectable({ providedIn: 'root' })
export class DiscoverPageService extends HttpBaseService {
  /** The student's next best action; an empty object when there is none. */
  getNbaAlgorithm(request: NbaBoxRequest): Observable<NbaBox> {
    return this.post(this.apiEndpoint.nbaAlgorithmEndPoint(), request, this.options);
  }

  /** Makes the backend mail a link that verifies the e-mail address. */
  sendVerificationLinkEndPoint(request: VerificationLinkRequest): Observable<unknown> {
    return this.post(this.apiEndpoint.sendVerificationLinkEndPoint(), request);
  }

  getDiscoverData(body: unknown): Observable<unknown> {
    return this.post(this.apiEndpoint.getDiscoverpageData(), body, this.options);
  }

  /** Requests the page's data again for each of the source's first three values. */
  getComponetObservable(source: Observable<unknown>, body: unknown): Observable<unknown> {
    return source.pipe(
      filter(Boolean),
      take(3),
      switchMap(() => this.getDiscoverData(body)),
    );
  }
}
