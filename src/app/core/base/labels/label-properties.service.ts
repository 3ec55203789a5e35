import { Injectable } from '@angular/core';
import type { LabelOverridesAnswer } from '@wire/start';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../http/http-base.service';

@Injectable({ providedIn: 'root' })
export class LabelPropertiesService extends HttpBaseService {
  getLabelProperties(mobileID: string | null, login: string | null): Observable<LabelOverridesAnswer> {
    return this.get(this.apiEndpoint.getlabelPropertiesEndpoint({ mobileID, login }), this.options);
  }
}
