import { inject, Injectable } from '@angular/core';
import type { MicroComponentRequest, MicroComponentResponse } from '@wire/component-data';
import { firstValueFrom, type Observable } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { componentEntry } from './component-data';

@Injectable({ providedIn: 'root' })
export class MicroService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);

  /** Asks for a widget's content, always in the name of whoever is signed in now. */
  getMicroComponentData(request: MicroComponentRequest): Observable<MicroComponentResponse> {
    Object.assign(request, this.getUDIDService.snakeIds());
    return this.post(this.apiEndpoint.microComponentDataEndPoint(), request, this.options);
  }

  /** As above, for one component of the one module asked for; undefined when there is none. Rejects with the request. */
  async getComponentContent<T>(
    request: MicroComponentRequest,
    componentName: string,
  ): Promise<T | undefined> {
    const answer = await firstValueFrom(this.getMicroComponentData(request), { defaultValue: null });
    return componentEntry<T>(answer, request.module_name[0] ?? '', componentName);
  }
}
