/*
 * Requests the lists that the filter popups offer and wraps them in a result that can be watched
 * while it loads. The service keeps no lists itself: each call of loadFilterOptions makes a new
 * result and a new request, so popups that should share the options must be given the same result.
 */
import { inject, Injectable } from '@angular/core';
import { LatestResult } from '@app/core/base/async/latest-result';
import { answerOf } from '@app/core/base/http/answer-of';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { OptionLists, OptionsListAnswer, OptionsListRequest } from '@wire/profile';
import type { Observable } from 'rxjs';

export type FilterOptions = LatestResult<OptionLists>;

@Injectable({ providedIn: 'root' })
export class SearchResultsService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);

  getFilterOptionsList(body: OptionsListRequest): Observable<OptionsListAnswer> {
    // These options are the inherited request options, not the filter options.
    return this.post(this.apiEndpoint.filterOptionsEndPoint(), body, this.options);
  }

  /** Requests the options of the filter popups, which can be opened before they are there. */
  loadFilterOptions(): FilterOptions {
    const options = new LatestResult('the filter options', async () => {
      const answer = await answerOf(
        this.getFilterOptionsList({
          ...this.getUDIDService.snakeIds(),
          options_list: ['studyLevelList', 'studyCountriesList', 'otherOptions', 'keywordsList'],
        }),
      );
      // An answer without a result is turned into a failure, so that it isn't taken for loaded
      // lists.
      if (!answer?.result) throw new ExpectedFailure('The response has no options');
      return answer.result;
    });
    // Started without waiting; the caller gets the result object at once and follows its state.
    void options.load();
    return options;
  }
}
