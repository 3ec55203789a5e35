import { inject, Injectable } from '@angular/core';
import { NetworkState } from '@app/platform/network-state';
import type { DeviceLogRecord, DialCodeAnswer } from '@wire/start';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../http/http-base.service';

/** Diagnostics for the backend. They never reach the student and never raise a report of their own. */
@Injectable({ providedIn: 'root' })
export class AppLogTrackService extends HttpBaseService {
  private readonly network = inject(NetworkState);

  /** Dropped while offline. */
  pluginFailureLog(record: DeviceLogRecord): void {
    if (!this.network.online) return;
    this.logPluginfailure(record).subscribe({
      error: (error: unknown) => console.warn('No device log', error),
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
