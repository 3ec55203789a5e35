/*
 * Builds one request body from three sources and sends it through `CourseListService`: the
 * student's ids and stored country, fixed paging defaults, and what the caller passes in. The
 * answer may be null, so callers have to allow for that.
 */
import { inject, Injectable } from '@angular/core';
import { CourseListService } from '@app/core/api/courses/course-list.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { session } from '@app/core/base/storage/text-store';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import type { CourseFilterAnswer, CourseFilterRequest } from '@wire/course-filters';

const RECORDS_PER_PAGE = 5;

/** Sends a course-filters request, adding the fields that are the same for the Courses tab and the filter modal. */
@Injectable({ providedIn: 'root' })
export class FilterRequest {
  private readonly courseListService = inject(CourseListService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);

  async send(
    fields: Pick<CourseFilterRequest, 'screenType' | 'pageName' | 'courseFilters'>,
    attributes: Partial<CourseFilterRequest['keyAttributes']>,
  ): Promise<CourseFilterAnswer | null> {
    // Order matters here. `attributes` comes last in `keyAttributes`, so a caller's value replaces
    // a default such as the page number, even when that value is undefined. `fields` can't touch
    // `keyAttributes`.
    return answerOf(
      this.courseListService.courseFilter({
        ...this.getUDIDService.camelIds(),
        correlationId: session.get('correlation_id'),
        ...fields,
        keyAttributes: {
          geoCountryCode: await this.storage.get('countryCode'),
          pageNo: 1,
          recordsPerPage: RECORDS_PER_PAGE,
          highestQualCountryCode: '',
          highestQualCountryName: '',
          ...attributes,
        },
      }),
    );
  }
}
