import { inject, Injectable } from '@angular/core';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { NetworkState } from '@app/platform/network-state';
import type { DeviceLogRecord, DialCodeAnswer } from '@wire/start';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../http/http-base.service';
import { reportFailure } from './report-failure';

/** Sends diagnostics to the backend. The student never sees them, and their own failures are not reported. */
@Injectable({ providedIn: 'root' })
export class AppLogTrackService extends HttpBaseService {
  private readonly network = inject(NetworkState);

  /** Dropped while offline. */
  pluginFailureLog(record: DeviceLogRecord): void {
    if (!this.network.online) return;
    this.logPluginfailure(record).subscribe({
      // Never the error itself: the error handler would send it here again.
      error: () => reportFailure('Sending the device log', new ExpectedFailure('the request failed')),
    });
  }

  logPluginfailure(record: DeviceLogRecord): Observable<unknown> {
    return this.post(this.apiEndpoint.pluginFailure(), record, this.options);
  }

  dialCodeList(): Observable<DialCodeAnswer> {
    return this.get(this.apiEndpoint.dialCodeListEndpoint(), this.options);
  }

  appInstilationLog(body: unknown): Observable<unknown> {
    return this.post(this.apiEndpoint.appInitialTrackEndpoint(), body, this.options);
  }

  mapUserLog(body: unknown): Observable<unknown> {
    return this.post(this.apiEndpoint.mapUserLogEndpoint(), body, this.options);
  }
}
