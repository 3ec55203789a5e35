import { Injectable } from '@angular/core';
import type {
  AutocompleteAnswer,
  AutocompleteRequest,
  RecentSearchRecord,
  SearchHomeAnswer,
  SearchHomeRequest,
  SubjectCategoriesAnswer,
} from '@wire/search';
import { type Observable, Subject } from 'rxjs';
import { HttpBaseService } from '../../base/http/http-base.service';
import { isBlankOrNull } from '../../base/validation/blank';

/** The fields of the older course search, with the defaults for those that the criteria leave blank. */
const COURSE_SEARCH = {
  freeText: '',
  categoryCode: '',
  studySector: '',
  subjectFilter: '',
  destination: '',
  city: '',
  institutionName: '',
  coursePrice: '',
  appTurnAroundTime: '',
  currentSort: 'popularity_high_to_low',
  currentPage: 0,
  userId: '',
  lang: '',
  siteId: '',
  mobileID: '',
};
type CourseSearchCriteria = Partial<Record<keyof typeof COURSE_SEARCH, string | number | null>>;

type Searcher = Omit<AutocompleteRequest, 'user_input'>;

@Injectable({ providedIn: 'root' })
export class SearchService extends HttpBaseService {
  private readonly filters = new Subject<{ searchPayload: unknown }>();

  /** Subjects and institutions that match the typed keyword. */
  doAutocompleteSearch(user_input: string, ids: Searcher): Observable<AutocompleteAnswer> {
    return this.post(this.apiEndpoint.searchAutocomplete(), { user_input, ...ids }, this.options);
  }

  /** As above, and scholarships, guidance and subject guides too. */
  doOmniAutocompleteSearch(user_input: string, ids: Searcher): Observable<AutocompleteAnswer> {
    return this.post(this.apiEndpoint.omniSearchCourseEndPoint(), { user_input, ...ids }, this.options);
  }

  doCategoriesSearch(
    email: string | null,
    cognito_uuid: string | null,
    device_uuid: string | null,
    student_uuid: string | null,
  ): Observable<SubjectCategoriesAnswer> {
    const ids = { email, cognito_uuid, device_uuid, student_uuid };
    return this.get(this.apiEndpoint.getCategoriesList(ids), this.options);
  }

  /** Records a pick, to be offered again as a recent search. */
  updateRecentSearch(pick: RecentSearchRecord): Observable<unknown> {
    return this.post(this.apiEndpoint.omniRecentSearchUpdateEndPoint(), pick, this.options);
  }

  /** What the search shows before anything is typed. */
  latestOmnisearch(request: SearchHomeRequest): Observable<SearchHomeAnswer> {
    return this.post(this.apiEndpoint.omniRecentSearchEndPoint(), request, this.options);
  }

  doCourseSearch(criteria: CourseSearchCriteria = {}): Observable<unknown> {
    const given = Object.entries(criteria).filter(([, value]) => !isBlankOrNull(value));
    const {
      currentSort: sort,
      currentPage: page,
      ...rest
    } = {
      ...COURSE_SEARCH,
      ...(Object.fromEntries(given) as CourseSearchCriteria),
    };
    return this.post(this.apiEndpoint.courseSerach(), { ...rest, sort, page }, this.options);
  }

  applyFilter(searchPayload: unknown): void {
    this.filters.next({ searchPayload });
  }

  getAppliedFilters(): Observable<{ searchPayload: unknown }> {
    return this.filters.asObservable();
  }
}
