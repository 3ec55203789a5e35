import { Injectable } from '@angular/core';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import type { CampaignAnswer, CampaignRequest } from '@wire/messages';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class BrovaneService extends HttpBaseService {
  /** What an institution announces in a campaign. */
  getBrovaneData(request: CampaignRequest): Observable<CampaignAnswer | null> {
    return this.post(this.apiEndpoint.brovaneEndpoint(), request, this.options);
  }
}
