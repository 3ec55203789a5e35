/*
 * Builds the requests for the lists of the course tabs: one for the first page, and one for
 * further pages of a search that the host has already made. Both merge ids from the host page with
 * the widget's own data and leave the final shape to `componentRequest`. They depend on their
 * arguments and on `TAB_HOSTS`, and send nothing themselves.
 */
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { allDestinations, intakeYear } from '@app/core/student/preferences/study-preferences';
import type { MicroComponentDescriptor, MicroComponentRequest } from '@wire/component-data';
import type { UserPreferences } from '@wire/preferences';
import { type HostRoute, TAB_HOSTS } from './tab-hosts';

/** The progress tracker hands over one descriptor, the other hosts the whole module. */
export const descriptorsOf = (data: ComponentData): MicroComponentDescriptor[] =>
  data.componentName ? [data.componentName] : data.moduleData;

/**
 * Only the first preferred level counts. Null preferences, a missing list and an empty list all
 * give an empty id and the name 'all courses '. The defaults replace undefined, but a null field
 * would stay null.
 */
export function preferredLevel(preferences: UserPreferences | null) {
  const { study_level_id = '', study_level_name = 'all courses ' } =
    preferences?.preferredStudyLevel?.[0] ?? {};
  return { study_level_id, study_level_name };
}

/**
 * `code` means something different on each page, so `pageName` decides which id it fills. On
 * 'course-detail' with code '12', `course_id` is '12', `article_id` is empty and the institution
 * comes from the route.
 */
function pageIds({ pageName, code }: ComponentData, route: HostRoute) {
  return {
    course_id: pageName === 'course-detail' ? code : '',
    article_id: pageName === 'article-detail' ? code : '',
    opportunity_id: route.opportunityId,
    institution_id: pageName === 'institution-profile' ? code : route.institutionId,
  };
}

interface RequestFacts {
  preferences: UserPreferences | null;
  geoCountryCode: string | null;
  recordsPerPage: string;
}

export function firstPageRequest(
  data: ComponentData,
  route: HostRoute,
  { preferences, geoCountryCode, recordsPerPage }: RequestFacts,
): MicroComponentRequest {
  // The module data is narrowed with `descriptorsOf`, the same function that `tab-answers.ts` uses
  // to find the names in the response. The two have to stay in step. For modules other than
  // 'subjectArticles' the last spread receives `false` and adds no keys.
  return componentRequest(
    { ...data, moduleData: descriptorsOf(data) },
    {
      ...pageIds(data, route),
      page_no: '1',
      records_per_page: recordsPerPage,
      destination: TAB_HOSTS[data.moduleType]?.sendsDestinations ? allDestinations(preferences) : [],
      page_load: data.moduleType === 'progressTracker' ? 'false' : '',
      intake_year: intakeYear(preferences),
      geo_country_code: geoCountryCode,
      ...(data.moduleType === 'subjectArticles' && {
        subject_article_name: route.subjectArea,
        search_criteria: {
          subject_keyword: '',
          subjects: [{ subject_id: '', subject_name: '' }],
          qualification: [{ ...preferredLevel(preferences), isChecked: true }],
        },
      }),
    },
  );
}

/** A further page of the host's own search. */
export function searchPageRequest(
  data: ComponentData,
  route: HostRoute,
  pageNo: number,
): MicroComponentRequest {
  // An institution in the host's search wins over the one from `pageIds`, because it is spread
  // later. If it is empty, the spread adds nothing and the page's own id remains.
  const { search_criteria, sort_option, institution_id } = data.inPayLoad?.key_attributes ?? {};
  // Asks for the first descriptor only. With an empty `moduleData`, `slice` gives an empty array.
  return componentRequest(
    { ...data, moduleData: data.moduleData.slice(0, 1) },
    {
      search_criteria,
      ...pageIds(data, route),
      ...(institution_id && { institution_id }),
      page_no: String(pageNo),
      sort_option,
    },
  );
}
