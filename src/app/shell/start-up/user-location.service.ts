import { Injectable } from '@angular/core';
import { HttpBaseService } from '@app/core/http/http-base.service';
import { local } from '@app/core/storage/text-store';
import type { UserLocation, UserLocationRequest } from '@wire/start';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class UserLocationService extends HttpBaseService {
  getUserLocation(mobileID: string | null, login: string | null): Observable<UserLocation> {
    const request: UserLocationRequest = {
      login: login || local.get('displayUid'),
      mobileID: mobileID || local.get('mobileID'),
    };
    return this.post(this.apiEndpoint.getUserLocation(), request, this.options);
  }
}
