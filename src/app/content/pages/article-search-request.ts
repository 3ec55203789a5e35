import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import type { FilterUpdate } from '@app/core/base/event-bus/event-values';
import type { MicroComponentRequest } from '@wire/component-data';
import type { CountryCriterion } from '@wire/search-criteria';

export interface ArticleFilters {
  topics: string[];
  countries: CountryCriterion[];
}

/** The filters after a choice in one of the popups; null when the update holds no choice. */
export function withUpdate(filters: ArticleFilters, update: FilterUpdate): ArticleFilters | null {
  const countries = update['studyCountriesFilters'] as CountryCriterion[] | undefined;
  const topics = update['keywordListFilters'] as { name: string }[] | undefined;
  if (update.noData || (!countries && !topics)) return null;
  return {
    topics: topics?.map(({ name }) => name) ?? filters.topics,
    countries: countries ?? filters.countries,
  };
}

/** One request for all modules of the page. */
export function articleSearchRequest(
  modules: ComponentData[],
  { topics, countries }: ArticleFilters,
): MicroComponentRequest {
  const request = componentRequest(
    { pageName: 'content-search-results', moduleName: '', moduleData: [] },
    {
      search_criteria: {
        subject_keyword: '',
        subjects: [{ subject_id: '', subject_name: '' }],
        country: countries,
        topic: topics,
      },
      page_no: '1',
      records_per_page: '5',
      topic: topics.join(','),
    },
  );
  return {
    ...request,
    module_name: modules.map(({ moduleName }) => moduleName),
    component_name: Object.fromEntries(modules.map(({ moduleName, moduleData }) => [moduleName, moduleData])),
  };
}
