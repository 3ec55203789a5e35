import { inject, Injectable } from '@angular/core';
import { componentRequest } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import type { ListIds } from '@app/core/api/courses/omni-courses';
import type { ListPage } from '@app/core/base/async/paged-list';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { preferenceSummary } from '@app/core/student/preferences/study-preferences';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { CourseFilterAnswer, CourseFilterSelection } from '@wire/course-filters';
import type { CourseSummary, InstitutionListItem } from '@wire/courses';
import { FilterRequest } from '../filter-request';
import { recommendationAttributes } from '../recommendation-attributes';

export type FeedMode = keyof typeof MODES;

const MODES = {
  recommended: { pageName: 'course-list', displayName: 'Courses', pageSize: '5' },
  recentlyViewed: { pageName: 'recently-viewed-courses', displayName: 'Recently Viewed', pageSize: '10' },
};

export interface FeedPage extends ListPage<CourseSummary> {
  /** Missing when the response holds no list at all. */
  ids?: ListIds;
  shortlistCount?: number;
  /** The active filters, as the backend echoes them; missing in an unfiltered list. */
  appliedFilters?: CourseFilterSelection;
}

/** The requests of the Courses tab. */
@Injectable({ providedIn: 'root' })
export class CourseFeedRequests {
  private readonly microService = inject(MicroService);
  private readonly filterRequest = inject(FilterRequest);
  private readonly storage = inject(KeyValueStorage);

  async getCourseListData(mode: FeedMode, pageNo: number): Promise<FeedPage> {
    const { pageName, displayName, pageSize } = MODES[mode];
    const descriptor = {
      'api-name': 'RECOMMENDATION_ENGINE',
      'component-name': 'dynamic-course-component',
      'display-name': displayName,
    };
    const request = componentRequest(
      { moduleName: 'app-module-courses', moduleData: [descriptor], pageName },
      {
        ...(await recommendationAttributes(this.storage)),
        page_no: String(pageNo),
        records_per_page: pageSize,
      },
    );
    const entries = await this.microService.getComponentContent(
      request,
      'course-list/dynamic-course-component',
    );
    const list = entries?.[0];
    return {
      items: list?.courses ?? [],
      hasMore: mode === 'recommended' && pageNo < (list?.totalNumberOfPages ?? 0),
      ids: list && { listId: list.listId, listTypeId: list.listTypeId },
      shortlistCount: Number(entries?.[1]?.totalNumberofCourses) || 0,
    };
  }

  async filteredPage(filters: CourseFilterSelection, ids: ListIds, pageNo: number): Promise<FeedPage> {
    const answer = await this.filterCoursesAPIcall(filters, ids, pageNo);
    if (!answer) throw new ExpectedFailure('The filter response is empty');
    const list = answer.result?.[0];
    return {
      items: list?.courses ?? [],
      hasMore: pageNo < (list?.totalNumberOfPages ?? 0),
      ids: { listId: list?.listId ?? ids.listId, listTypeId: list?.listTypeId ?? ids.listTypeId },
      appliedFilters: answer.selectedFilters ?? filters,
    };
  }

  filterOptions(ids: ListIds): Promise<CourseFilterAnswer | null> {
    return this.filterCoursesAPIcall(null, ids, 1);
  }

  async getInstitutionList(): Promise<InstitutionListItem[]> {
    const { destcode, studyYear } = preferenceSummary(await this.storage.get('UserPreferences'));
    const component = 'dynamic-institutions-component';
    const request = componentRequest(
      {
        moduleName: 'app-module-institutions',
        moduleData: [{ 'component-name': component }],
        pageName: 'discover',
      },
      { page_no: '1', records_per_page: '5', destination: destcode, intake_year: studyYear, page_load: '' },
    );
    return (await this.microService.getComponentContent(request, component))?.[0]?.institutions ?? [];
  }

  private async filterCoursesAPIcall(filters: CourseFilterSelection | null, ids: ListIds, pageNo: number) {
    const country = (await this.storage.get('issuedCountry'))?.issuedCountry?.[0];
    return this.filterRequest.send(
      {
        screenType: filters ? 'applied_filters' : 'filters_screen',
        pageName: 'course-list',
        courseFilters: filters ?? { destinationList: [] },
      },
      {
        ...ids,
        pageNo,
        highestQualCountryCode: country?.issuedCountry_id ?? '',
        highestQualCountryName: country?.issuedCountry_name ?? '',
      },
    );
  }
}
