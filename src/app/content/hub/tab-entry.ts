import type { ComponentData } from '@app/core/api/component-data/component-data';
import type { MicroComponentDescriptor, MicroComponentResponse } from '@wire/component-data';

/** What a tab gets from its slider: its own descriptor, and its content, so that it needs no request of its own. */
export interface TabEntry<Content = unknown> extends ComponentData {
  componentName: MicroComponentDescriptor;
  componentRespData: Content;
  tabDisplayName: string;
  /** The institution that the page belongs to. */
  uvoProviderId: string;
}

function hasContent(content: unknown): content is { title?: string } {
  if (typeof content !== 'object' || content === null) return false;
  if (!('data' in content)) return Object.keys(content).length > 0;
  return Array.isArray(content.data) && content.data.length > 0;
}

/** One tab for each component of the module that the response has content for, in layout order. */
export function tabsOf(module: ComponentData, answer: MicroComponentResponse | null): TabEntry[] {
  return module.moduleData.flatMap((descriptor) => {
    const content = answer?.result?.[module.moduleName]?.[descriptor['component-name']];
    if (!hasContent(content)) return [];
    return {
      ...module,
      moduleData: [descriptor],
      componentName: descriptor,
      componentRespData: content,
      tabDisplayName: descriptor['display-name'] || content.title || '',
      uvoProviderId: answer?.uvoProviderId ?? '',
    };
  });
}
