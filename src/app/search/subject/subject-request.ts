import { componentRequest } from '@app/core/api/component-data/component-data';
import { drawDestination } from '@app/core/student/preferences/study-preferences';
import { randomByte } from '@app/platform/secure-random';
import type { MicroComponentRequest } from '@wire/component-data';
import type { UserPreferences } from '@wire/preferences';
import type { SearchCriteria } from '@wire/search-criteria';
import type { Amenities, SearchFilterRecord } from '../filters/filter-choices';
import { FREE_TEXT_CODE } from './subject-search-box';

export interface SubjectSearch {
  subjectCode: string;
  subjectName: string;
  /** The code and the name are an institution's. */
  isInstitution: boolean;
}

const COMPONENTS = {
  'app-module-header': [{ 'component-name': 'title' }, { 'component-name': 'no-of-results' }],
  'app-module-search-filter': [{ 'component-name': 'filter' }],
  'app-module-courses': [
    { 'component-name': 'dynamic-course-component', 'api-name': 'RECOMMENDATION_ENGINE' },
  ],
};

/** Countries and levels come from the stored filters; amenities count only from a change in the filter bar. */
export function subjectCriteria(
  { subjectCode, subjectName, isInstitution }: SubjectSearch,
  stored: SearchFilterRecord | null,
  amenities: Amenities,
): SearchCriteria {
  const isFreeText = subjectCode === FREE_TEXT_CODE;
  const isSubject = !isFreeText && !isInstitution;
  return {
    subject_keyword: isFreeText ? subjectName : '',
    subjects: [{ subject_id: isSubject ? subjectCode : '', subject_name: isSubject ? subjectName : '' }],
    country: (!isInstitution && stored?.studyCountriesFilters) || [],
    qualification: stored?.studyLevelFilters ?? [],
    intake_year: [],
    on_campus_accommodation: amenities.onCampusAccommodation ?? '',
    internship: amenities.internship ?? '',
    scholarship: amenities.scholarship ?? '',
  };
}

export function subjectRequest(
  search: SubjectSearch,
  search_criteria: SearchCriteria,
  sort_option: string,
  preferences: UserPreferences | null,
): MicroComponentRequest {
  const request = componentRequest(
    { moduleName: '', moduleData: [], pageName: 'search-results' },
    {
      search_criteria,
      institution_id: search.isInstitution ? search.subjectCode : '',
      institution_name: search.isInstitution ? search.subjectName : '',
      page_no: '1',
      destination: drawDestination(preferences, randomByte()),
      sort_option,
    },
  );
  return { ...request, module_name: Object.keys(COMPONENTS), component_name: COMPONENTS };
}
