import { inject, Injectable } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { samCourseFields } from '../../api/courses/course-actions';
import type { ListIds } from '../../api/courses/omni-courses';
import { Shortlist } from '../../api/courses/shortlist';
import { paths, routeTo } from '../../base/routing/paths';
import { local } from '../../base/storage/text-store';
import type { CourseSummary } from '@wire/courses';

/** Where a course card leads. */
@Injectable({ providedIn: 'root' })
export class CourseLinks {
  private readonly router = inject(Router);
  private readonly shortlist = inject(Shortlist);

  openCourse(course: CourseSummary, list: ListIds, query: Params & { previousPage: string }): void {
    if (!course.uvoCourseId) return;
    void this.router.navigate(routeTo.course(course), {
      queryParams: {
        listId: list.listId,
        listTypeId: list.listTypeId,
        isShortList: this.shortlist.has(course),
        courseName: course.uvoCourseTitle,
        institutionName: course.institutionName,
        institutionId: course.uvoInstitutionId,
        algorithmName: course.algorithmName,
        recommendedPosition: course.recommendedPosition,
        ...query,
        // Read now: right after a sign-in the setting comes in later than the courses.
        ...samCourseFields(course, local.get('samEnabledCountry')),
      },
    });
  }

  openOffer({ oipId, oipEngineStatus }: Pick<CourseSummary, 'oipId' | 'oipEngineStatus'>): void {
    void this.router.navigate([paths.offerMessage], { queryParams: { oipId, oipStatus: oipEngineStatus } });
  }
}
