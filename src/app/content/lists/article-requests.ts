/*
 * Builds the backend requests for guidance articles and answer videos but sends neither. Each
 * takes the module's component data, narrows `moduleData` to the one component it asks for, and
 * fills the key attributes from that data and the page's route.
 */
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { local } from '@app/core/base/storage/text-store';
import type { ComponentKeyAttributes, MicroComponentRequest } from '@wire/component-data';
import { ownIds, type PageRoute } from '../page-route';

/** The module's first component holds the articles. */
export const articleComponentOf = (data: ComponentData): string =>
  data.moduleData[0]?.['component-name'] ?? '';

export function articlesRequest(
  data: ComponentData,
  { params, query }: PageRoute,
  pageNo: number,
  destination: ComponentKeyAttributes['destination'],
): MicroComponentRequest {
  const module = { ...data, moduleData: [{ 'component-name': articleComponentOf(data) }] };
  // A search repeats the attributes it was made with and changes only the page number, so later
  // pages continue the same result.
  if (data.moduleType === 'content-search-results')
    return componentRequest(module, { ...data.inPayLoad?.key_attributes, page_no: String(pageNo) });
  // Outside search, only 'discover' sends a page number, and it leaves out the opportunity.
  const isOnOldHome = data.moduleType === 'discover';
  return componentRequest(module, {
    ...ownIds(data),
    opportunity_id: isOnOldHome ? '' : params.opportunityId,
    page_no: isOnOldHome ? String(pageNo) : '',
    records_per_page: '4',
    destination,
    country: local.get('countryName') ?? '',
    topic: query.topic ?? '',
  });
}

/** On a course page the module's second component holds the answer videos. */
export function answerVideosRequest(
  data: ComponentData,
  { params, query }: PageRoute,
): MicroComponentRequest {
  // `slice` gives an empty array when there is no second component, where indexing would put an
  // undefined entry in the list.
  return componentRequest(
    { ...data, moduleData: data.moduleData.slice(1, 2) },
    {
      course_id: data.code,
      list_id: query.listId,
      list_type_id: query.listTypeId,
      opportunity_id: params.opportunityId,
      institution_id: query.institutionId || ' ',
      topic: query.topic ?? '',
    },
  );
}
