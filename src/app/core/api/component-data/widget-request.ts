import type { MicroComponentDescriptor, MicroComponentRequest } from '@wire/component-data';
import type { UserPreferences } from '@wire/preferences';
import { allDestinations } from '../../student/preferences/study-preferences';
import { type ComponentData, componentRequest } from './component-data';

const GUIDANCE = 'nba-guidance-component';

function componentsOf(data: ComponentData, eventsOnly: boolean): MicroComponentDescriptor[] {
  const all = data.componentName ? [data.componentName] : data.moduleData;
  return eventsOnly ? all.filter((one) => one['display-name'] === 'Events').slice(0, 1) : all;
}

interface Paging {
  pageNo: string | number;
  /** "events" requests only the module's events. */
  recordsPerPage: string;
  /** The country of the course that the student opened last, by name. */
  countryName: string;
}

/** The request of a widget whose host's entry names the content. Only the guidance widget is paged. */
export function widgetRequest(
  data: ComponentData,
  preferences: UserPreferences | null,
  { pageNo, recordsPerPage, countryName }: Paging,
): MicroComponentRequest {
  const moduleData = componentsOf(data, recordsPerPage === 'events');
  const isGuidance = moduleData[0]?.['component-name'] === GUIDANCE;
  return componentRequest(
    { ...data, moduleData },
    {
      article_id: data.pageName === 'subject-article' ? data.code : '',
      destination: data.destcode ? allDestinations(preferences) : [],
      page_no: isGuidance ? pageNo : '',
      records_per_page: isGuidance ? recordsPerPage : '',
      country: isGuidance ? countryName : '',
      topic: '',
    },
  );
}

/** The request of a widget on a detail page; the page's id goes into the field for its kind. */
export function detailRequest(
  data: ComponentData,
  { listId, listTypeId }: { listId: string; listTypeId: string },
  opportunityId: string,
): MicroComponentRequest {
  const idOn = (pageName: string) => (data.pageName === pageName ? data.code : '');
  return componentRequest(data, {
    course_id: idOn('course-detail'),
    article_id: idOn('article-detail'),
    institution_id: idOn('institution-profile'),
    list_id: listId,
    list_type_id: listTypeId,
    opportunity_id: opportunityId,
  });
}
