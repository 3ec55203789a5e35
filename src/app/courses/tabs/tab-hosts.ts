import type { Params, RouterStateSnapshot } from '@angular/router';
import type { CourseListConstants } from './get-label-json-constants.service';

export const RECENTLY_VIEWED_MODULE = 'app-module-recently-viewed-courses';
export const LIKED_TAB = 'Liked courses';
export const RELATED_TAB = 'Related Courses';

interface TabHost {
  recordsPerPage?(constants: CourseListConstants): string;
  /** Asks for courses in the student's preferred countries. */
  sendsDestinations?: boolean;
  showsCricos?: boolean;
}

/** What differs between the pages that show the course tabs, by `moduleType`. */
export const TAB_HOSTS: Partial<Record<string, TabHost>> = {
  discover: { recordsPerPage: (sizes) => sizes.discoverPageInitialLoadCount, sendsDestinations: true },
  course: { recordsPerPage: () => '3' },
  institution: { recordsPerPage: (sizes) => sizes.institutionPageInitialLoadCount },
  articleDetail: { recordsPerPage: (sizes) => sizes.articalDetailPageInitialLoadCount },
  subjectArticles: {
    recordsPerPage: (sizes) => sizes.SubjectArticleDetailPageCount,
    sendsDestinations: true,
  },
  progressTracker: {
    recordsPerPage: (sizes) => sizes.ProgressTrackerPageInitialLoadCount,
    showsCricos: true,
  },
  searchResults: { showsCricos: true },
};

/** The first row that the URL contains decides. */
const ID_PREFIXES = [
  ['/subject-article', 'subjectArticle'],
  ['/institution', 'institutionDetail'],
  ['course', 'courseDetail'],
  ['/apply-navigate-to-progress-tracker-page-component', 'progressTracker'],
] as const;

/** What the widget reads from the URL of its host page. */
export interface HostRoute {
  idPrefix: string;
  opportunityId: string | undefined;
  institutionId: string;
  institutionName?: string;
  subArticleName?: string;
  subjectArea?: string;
  loadsAtOnce: boolean;
}

export function hostRouteOf({ url, root }: RouterStateSnapshot): HostRoute {
  const all: Params = {};
  for (let route = root.firstChild; route; route = route.firstChild) Object.assign(all, route.params);
  const params = all as Partial<Record<string, string>>;
  const query = root.queryParams as Partial<Record<string, string>>;
  const searchedInstitution = params['subjectCode']?.startsWith('IID') ? params['subjectCode'] : undefined;
  return {
    idPrefix: ID_PREFIXES.find(([part]) => url.includes(part))?.[1] ?? '',
    opportunityId: Object.keys(params).length ? params['opportunityId'] : '',
    institutionId: searchedInstitution ?? params['institutionId'] ?? query['institutionId'] ?? '',
    institutionName: query['institutionName'],
    subArticleName: query['subArticleName'],
    subjectArea: query['subjectArea'],
    loadsAtOnce: query['loadCourse'] === 'true',
  };
}
