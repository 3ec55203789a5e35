import { inject, Injectable } from '@angular/core';
import type { MicroComponentRequest, MicroComponentResponse } from '@wire/component-data';
import type { WidgetAnswerKey, WidgetAnswers } from '@wire/widget-answers';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { ShortlistStates } from '../courses/shortlist-states';
import { componentEntry } from './component-data';
import { answerOf } from '../../base/http/answer-of';

@Injectable({ providedIn: 'root' })
export class MicroService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly shortlistStates = inject(ShortlistStates);

  /** Requests a widget's content for the user who is signed in now. */
  getMicroComponentData(request: MicroComponentRequest): Observable<MicroComponentResponse> {
    Object.assign(request, this.getUDIDService.snakeIds());
    return this.shortlistStates.readFrom(
      this.post(this.apiEndpoint.microComponentDataEndPoint(), request, this.options),
      request.key_attributes.course_id,
    );
  }

  /** One component's content (see `componentEntry`); undefined when there is none. Rejects when the request fails. */
  async getComponentContent<Key extends WidgetAnswerKey>(
    request: MicroComponentRequest,
    key: Key,
    componentName?: string,
  ): Promise<WidgetAnswers[Key] | undefined> {
    const answer = await answerOf(this.getMicroComponentData(request));
    return componentEntry(answer, request.module_name[0] ?? '', key, componentName);
  }
}
