import { inject, Injectable, type Signal, signal } from '@angular/core';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import type { OptionLists, OptionsListAnswer, OptionsListRequest } from '@wire/profile';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class SearchResultsService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);

  getFilterOptionsList(body: OptionsListRequest): Observable<OptionsListAnswer> {
    return this.post(this.apiEndpoint.filterOptionsEndPoint(), body, this.options);
  }

  /** Requests the options of the filter popups. They are empty until the response is in, and after a failure. */
  loadFilterOptions(): Signal<OptionLists> {
    const lists = signal<OptionLists>({});
    const request = this.getFilterOptionsList({
      ...this.getUDIDService.snakeIds(),
      options_list: ['studyLevelList', 'studyCountriesList', 'otherOptions', 'keywordsList'],
    });
    answerOf(request).then(
      (answer) => lists.set(answer?.result ?? {}),
      (error: unknown) => reportFailure('Loading the filter options', error),
    );
    return lists;
  }
}
