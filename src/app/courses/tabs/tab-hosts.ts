import type { Params, RouterStateSnapshot } from '@angular/router';
import type { IdSuffixes } from '../public/cards/card-ids';
import type { CourseListConstants } from './get-label-json-constants.service';

export const RECENTLY_VIEWED_MODULE = 'app-module-recently-viewed-courses';
export const LIKED_TAB = 'Liked courses';
export const RELATED_TAB = 'Related Courses';

interface TabHost {
  recordsPerPage?(constants: CourseListConstants): string;
  /** Asks for courses in the student's preferred countries. */
  sendsDestinations?: boolean;
  /** Has searched for the first page itself. The next ones load as the student scrolls. */
  continuesSearch?: boolean;
  /** A removal from the shortlist is confirmed and takes the card away. */
  managesShortlist?: boolean;
  /** Asks a student without interests to add some. */
  asksForInterests?: boolean;
  tracksTabs?: boolean;
  showsCricos?: boolean;
  /** Shows every card in full, whatever its `info_box` says. */
  showsFullCards?: boolean;
  /** Doesn't say where a list's courses come from. */
  hidesNotes?: boolean;
  /** A link that loads the lists at once also scrolls to them. */
  scrollsToLists?: boolean;
  idSuffixes?: IdSuffixes;
}

/** What differs between the pages that show the course tabs, by `moduleType`. */
export const TAB_HOSTS: Partial<Record<string, TabHost>> = {
  discover: {
    recordsPerPage: (sizes) => sizes.discoverPageInitialLoadCount,
    sendsDestinations: true,
    asksForInterests: true,
    tracksTabs: true,
  },
  course: { recordsPerPage: () => '3' },
  institution: { recordsPerPage: (sizes) => sizes.institutionPageInitialLoadCount },
  articleDetail: { recordsPerPage: (sizes) => sizes.articalDetailPageInitialLoadCount },
  subjectArticles: {
    recordsPerPage: (sizes) => sizes.SubjectArticleDetailPageCount,
    sendsDestinations: true,
  },
  progressTracker: {
    recordsPerPage: (sizes) => sizes.ProgressTrackerPageInitialLoadCount,
    managesShortlist: true,
    showsCricos: true,
    showsFullCards: true,
    hidesNotes: true,
    scrollsToLists: true,
    idSuffixes: { heart: 'shortlistIcon' },
  },
  searchResults: { continuesSearch: true, showsCricos: true, hidesNotes: true },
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
