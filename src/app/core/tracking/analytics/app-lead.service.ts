import { Injectable } from '@angular/core';
import type { FunctionalUserAttributes, FunctionalUserAttributesRequest } from '@wire/user-flags';
import { firstValueFrom } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';

@Injectable({ providedIn: 'root' })
export class AppLeadService extends HttpBaseService {
  /** The answer, "" for an empty one, undefined when the request failed. */
  async getFunctionalUserAttributes(
    body: FunctionalUserAttributesRequest,
  ): Promise<FunctionalUserAttributes | '' | undefined> {
    const answer = this.post<FunctionalUserAttributes | null>(
      this.apiEndpoint.functionalUserAttributes(),
      body,
      this.options,
    );
    try {
      return (await firstValueFrom(answer)) ?? '';
    } catch {
      console.warn('The student’s settings could not be fetched');
      return undefined;
    }
  }
}
