/*
 * Builds and posts the request with which the backend decides about this build. The caller passes
 * in the version, the ids and the location, while the device facts, the screen size and
 * `student_uuid` are read here at the moment of the call. Nothing is caught in this class, so
 * handling a failure is left to the caller.
 */
import { inject, Injectable } from '@angular/core';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import { local } from '@app/core/base/storage/text-store';
import { DeviceInformation } from '@app/platform/device-information';
import type { AppVersionRequest, AppVersionResponse } from '@wire/start';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class AppVersionService extends HttpBaseService {
  private readonly device = inject(DeviceInformation);

  /** Asks whether this build may run. */
  getAppVersion(
    versionId: number | string,
    mobileID: string | null,
    login: string | null,
    geoLocation: string | null,
  ): Observable<AppVersionResponse> {
    const { platform, osVersion, model, manufacturer } = this.device.facts;
    const { width, height } = screen;
    // `versionId` and `mobileID` each go out twice, at the top level and in `criteria`, so a
    // change to one has to reach both. A null `login` gives `loggedInUser: 'No'`, and a 390 by 844
    // screen gives '390x844'.
    const request: AppVersionRequest = {
      versionId,
      lang: 'en',
      mobileID,
      login,
      criteria: {
        pathoraAppVersion: versionId,
        osType: platform,
        osVersion,
        deviceName: '',
        deviceModel: model,
        manufacturer,
        geoLocation,
        loggedInUser: login ? 'Yes' : 'No',
        uuid: local.get('student_uuid') ?? '',
        screenWidth: width,
        screenHeight: height,
        screenResolution: `${width}x${height}`,
        deviceId: mobileID,
      },
    };
    return this.post(this.apiEndpoint.getAppVersionEndpoint(), request, this.options);
  }
}
