import type {
  ComponentKeyAttributes,
  MicroComponentDescriptor,
  MicroComponentRequest,
  MicroComponentResponse,
} from '@wire/component-data';
import type { WidgetAnswerKey, WidgetAnswers } from '@wire/widget-answers';
import type { CourseListTab } from '@wire/courses';
import type { FilterButton } from '@wire/search-criteria';

/** What a widget of a layout-driven page receives from its host. */
export interface ComponentData {
  moduleName: string;
  moduleData: MicroComponentDescriptor[];
  /** The kind of host, for example "homepage". */
  moduleType: string;
  code: string;
  pageName: string;
  /** Set by hosts that create a widget per component: the component that this widget shows. */
  componentName?: MicroComponentDescriptor;
  /** Any value here requests content for the preferred countries. */
  destcode?: unknown;

  // From results pages, which make one request for all their widgets

  /** That request, to read the search from and to ask for further pages. */
  inPayLoad?: MicroComponentRequest;
  /** The module's part of the response, by component name. The omni search calls it `responseData`. */
  headerApiResp?: Record<string, unknown>;
  responseData?: Record<string, unknown>;
  filterResponseCta?: { filter?: FilterButton };
  courseListApiResp?: CourseListTab[];
  noSearchResults?: boolean;
}

/** Builds the request for one module's components. */
export function wrapComponents(
  moduleName: string,
  descriptors: MicroComponentDescriptor[],
): Pick<MicroComponentRequest, 'module_name' | 'component_name'> {
  return { module_name: [moduleName], component_name: { [moduleName]: descriptors } };
}

/** A widget's request: its module, its page, and the attributes that are not empty. */
export function componentRequest(
  data: Pick<ComponentData, 'moduleName' | 'moduleData' | 'pageName'>,
  differences: Partial<ComponentKeyAttributes> = {},
): MicroComponentRequest {
  return {
    page_name: data.pageName,
    ...wrapComponents(data.moduleName, data.moduleData),
    key_attributes: {
      course_id: '',
      article_id: '',
      opportunity_id: '',
      institution_id: '',
      list_id: '',
      list_type_id: '',
      page_no: '',
      records_per_page: '',
      destination: [],
      subject_area: [],
      ...differences,
    },
    // `MicroService` fills in the user's ids when it sends the request.
    email: null,
    student_uuid: null,
    device_uuid: null,
    cognito_uuid: null,
  };
}

/**
 * The content of one component in a response; undefined when the backend has none. `key` gives its type and its name.
 * Pass `componentName` where the layout chooses the name.
 */
export function componentEntry<Key extends WidgetAnswerKey>(
  answer: MicroComponentResponse | null,
  moduleName: string,
  key: Key,
  componentName = key.slice(key.indexOf('/') + 1),
): WidgetAnswers[Key] | undefined {
  return answer?.result?.[moduleName]?.[componentName] as WidgetAnswers[Key] | undefined;
}
