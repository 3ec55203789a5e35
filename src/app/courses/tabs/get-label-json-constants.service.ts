import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { answerOf } from '@app/core/base/http/answer-of';

export type CourseListConstants = Record<
  | 'discoverPageInitialLoadCount'
  | 'institutionPageInitialLoadCount'
  | 'ProgressTrackerPageInitialLoadCount'
  | 'articalDetailPageInitialLoadCount'
  | 'RecentlyViewedInitialCount'
  | 'SubjectArticleDetailPageCount',
  string
>;

/** The page sizes of the course tabs. They come from the app's own label file: the backend can't override them. */
@Injectable({ providedIn: 'root' })
export class GetLabelJsonConstantsService {
  private readonly http = inject(HttpClient);

  async getJSON(): Promise<CourseListConstants> {
    const labels = this.http.get<{ courseListConstants: CourseListConstants }>('./assets/i18n/en.json');
    return (await answerOf(labels)).courseListConstants;
  }
}
