/*
 * Turns the results URL, the filter bar's choices and the student's preferences into the one
 * request that loads the results page. The URL decides what is searched: an institution's courses,
 * a free text or a subject. The choices then decide the type, the order and the filters, with the
 * preferred study levels standing in while no popup filters are set. `resultTypeOf` and
 * `sortOptionOf` are exported because the filter bar's state is derived with them too, which keeps
 * the bar in step with the request.
 */
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import type { OmniSearch } from '@app/core/api/courses/omni-courses';
import type { OmniFilterState } from '@app/core/base/event-bus/event-values';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { drawDestination, userPreferenceBlock } from '@app/core/student/preferences/study-preferences';
import { randomByte } from '@app/platform/secure-random';
import type { MicroComponentRequest } from '@wire/component-data';
import type { UserPreferences } from '@wire/preferences';
import type { LevelCriterion, SearchCriteria } from '@wire/search-criteria';
import type { OmniMoreFilters } from '../../filters/filter-choices';
import { DEFAULT_SORT } from '../../filters/sort-options';
import { FREE_TEXT, INSTITUTION_COURSES } from '../result-kinds';

/** The results URL. A `typeOfGraduation` limits the courses to the student's preferred study levels. */
export interface OmniRoute extends OmniSearch {
  typeOfGraduation?: string | null;
}

/** An institution's courses stay courses, whatever is chosen. */
export const resultTypeOf = ({ typeOfList }: OmniRoute, filters: OmniFilterState | null): string =>
  typeOfList === INSTITUTION_COURSES ? 'courses' : (filters?.listType ?? typeOfList);

/**
 * No choice yet means the default order. After a choice, the chosen sort counts for courses only,
 * even though the state still holds one for the other types.
 */
export function sortOptionOf(filters: OmniFilterState | null): string {
  if (!filters) return DEFAULT_SORT;
  return filters.listType === 'courses' ? filters.sort : '';
}

function filterCriteria(
  more: OmniMoreFilters | undefined,
  qualification: LevelCriterion[],
): Partial<SearchCriteria> {
  // Without popup filters each list is sent as an explicit [], except the levels, which come from
  // the caller.
  if (isBlankOrNull(more))
    return {
      country: [],
      qualification,
      on_campus_accommodation: [],
      internship: [],
      scholarship: [],
      topic: [],
    };
  // Once the popup has set anything, its levels replace the preferred ones, even when it has none.
  // Filters that it lacks stay undefined, which JSON leaves out. Topics are sent by name and only
  // if ticked: Visas ticked and Fees unticked gives ['Visas'].
  return {
    country: more.studyCountriesFilters,
    qualification: more.studyLevelFilters,
    on_campus_accommodation: more.onCampusAccommodation,
    internship: more.internship,
    scholarship: more.scholarship,
    topic: more.keywordListFilters?.filter(({ isChecked }) => isChecked).map(({ name }) => name),
  };
}

function omniCriteria(
  route: OmniRoute,
  filters: OmniFilterState | null,
  preferences: UserPreferences | null,
): SearchCriteria {
  const isInstitution = route.typeOfList === INSTITUTION_COURSES;
  // Exactly one of the three flags is true, and the institution is tested first. The code
  // "allData" with "law" is sent as a keyword, "S5" with "law" as the subject S5.
  const isFreeText = !isInstitution && route.code === FREE_TEXT;
  const isSubject = !isInstitution && !isFreeText;
  // Only the presence of `typeOfGraduation` matters; its value is not sent. The fallback covers
  // both a URL without it and a student without preferences.
  const preferredLevels = (route.typeOfGraduation && preferences?.preferredStudyLevel) || [];
  return {
    subject_keyword: isFreeText ? route.description : '',
    search_options: resultTypeOf(route, filters),
    subjects: [{ subject_id: isSubject ? route.code : '', subject_name: isSubject ? route.description : '' }],
    intake_year: [],
    ...filterCriteria(filters?.moreFilters, preferredLevels),
  };
}

/** One request for all modules of the page. */
export function omniRequest(
  modules: ComponentData[],
  route: OmniRoute,
  filters: OmniFilterState | null,
  student: { preferences: UserPreferences | null; countryCode: string | null },
): MicroComponentRequest {
  const isInstitution = route.typeOfList === INSTITUTION_COURSES;
  // The module fields given here are overwritten below, since `componentRequest` is called with
  // one module and this page asks for several. The random byte is drawn anew on each call, so two
  // requests with equal input can differ in `destination`.
  const request = componentRequest(
    { moduleName: '', moduleData: [], pageName: 'omni-search' },
    {
      search_criteria: omniCriteria(route, filters, student.preferences),
      institution_id: isInstitution ? route.code : '',
      institution_name: isInstitution ? route.description : '',
      page_no: '1',
      records_per_page: '5',
      destination: drawDestination(student.preferences, randomByte()),
      sort_option: sortOptionOf(filters),
    },
  );
  // The names go out as a list, the data as an object keyed by name. If two modules shared a name,
  // the list would have it twice but the object would keep just the later one's data.
  return {
    ...request,
    module_name: modules.map(({ moduleName }) => moduleName),
    component_name: Object.fromEntries(modules.map(({ moduleName, moduleData }) => [moduleName, moduleData])),
    user_preference: userPreferenceBlock(student.preferences, student.countryCode ?? ''),
  };
}
