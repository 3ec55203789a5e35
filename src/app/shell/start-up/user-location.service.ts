import { inject, Injectable } from '@angular/core';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import type { UserLocation, UserLocationRequest } from '@wire/start';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class UserLocationService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);

  getUserLocation(mobileID: string | null, login: string | null): Observable<UserLocation> {
    const request: UserLocationRequest = {
      login: login || local.get('displayUid'),
      mobileID: mobileID || local.get('mobileID'),
    };
    return this.post(this.apiEndpoint.getUserLocation(), request, this.options);
  }

  /** Stores the student's location. On failure the last known one stays. */
  async refresh(): Promise<void> {
    const { device_uuid, email } = this.getUDIDService.getUuids();
    try {
      const location = await answerOf(this.getUserLocation(device_uuid, email));
      await this.storage.set('siteId', location.siteId);
      await this.storage.set('countryCode', location.countryCode);
      await this.storage.set('isPICSNeeded', location.isPICSNeeded);
    } catch (error) {
      reportFailure('Loading the location', error);
    }
  }
}
