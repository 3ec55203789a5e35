import { inject, Injectable } from '@angular/core';
import type { MicroComponentRequest, MicroComponentResponse } from '@wire/component-data';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../http/http-base.service';
import { GetUDIDService } from '../identity/get-udid.service';

@Injectable({ providedIn: 'root' })
export class MicroService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);

  /** Asks for a widget's content, always in the name of whoever is signed in now. */
  getMicroComponentData(request: MicroComponentRequest): Observable<MicroComponentResponse> {
    Object.assign(request, this.getUDIDService.snakeIds());
    return this.post(this.apiEndpoint.microComponentDataEndPoint(), request, this.options);
  }
}
