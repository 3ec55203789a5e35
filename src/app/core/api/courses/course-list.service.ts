import { inject, Injectable } from '@angular/core';
import type { BestMatchAnswer, CourseFilterAnswer, CourseFilterRequest } from '@wire/course-filters';
import type { SnakeIds } from '@wire/identity';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';
import { ShortlistStates } from './shortlist-states';

/** The pages of the older search and content API, each with the operation that serves it. */
const PAGES = {
  institution: 'getInstitutionProfileDataEndpoint',
  course: 'getCourseDataEndpoint',
  discover: 'getDiscoverpageData',
  articleDetail: 'articleDetailsEndpoint',
  progressTracker: 'progressTrackerEndPoint',
  searchResults: 'courseSearch',
} as const;

@Injectable({ providedIn: 'root' })
export class CourseListService extends HttpBaseService {
  private readonly shortlistStates = inject(ShortlistStates);

  /** The courses that are a great match for the student. */
  getBestMatchIdList({
    student_uuid,
    email,
    device_uuid,
    cognito_uuid,
  }: SnakeIds): Observable<BestMatchAnswer> {
    const ids = { student_uuid, email, device_uuid, cognito_uuid };
    return this.post(this.apiEndpoint.getBestMatchIDList(), ids, this.options);
  }

  courseFilter(request: CourseFilterRequest): Observable<CourseFilterAnswer> {
    return this.shortlistStates.readFrom(
      this.post(this.apiEndpoint.courseFilterEndpoint(), request, this.options),
    );
  }

  /** `id` is used only for an institution and a course. */
  getCourseListDataApi(body: unknown, id: string, kind: keyof typeof PAGES): Observable<unknown> {
    return this.post(this.apiEndpoint[PAGES[kind]](id), body, this.options);
  }
}
