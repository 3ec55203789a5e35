import type { ComponentData } from '@app/core/api/component-data/component-data';
import type { ProfileSectionFlags } from '@app/core/base/event-bus/event-values';
import { isBlankOrNull } from '@app/core/base/validation/blank';

export const DETAILS_MODULE = 'app-module-details';
export const DOCUMENTS_MODULE = 'app-module-documents';

/** The student's flags `hasOrlixAppLead` and `samEnabledCountry`. */
interface DocumentFlags {
  hasLead: string | null;
  appliesInApp: string | null;
}

/** Documents need a lead, and move to the application where the student's country has one. */
export async function hasDocumentsTab(
  { hasLead, appliesInApp }: DocumentFlags,
  refreshLead: () => Promise<string | null>,
): Promise<boolean> {
  if (hasLead === 'N' || (isBlankOrNull(hasLead) && appliesInApp === 'Y')) {
    const refreshed = await refreshLead();
    return refreshed !== 'N' && !isBlankOrNull(refreshed);
  }
  return !(hasLead === 'Y' && appliesInApp === 'Y');
}

/** The header is no section, and the details open from the student's name. */
export function tabsOf(modules: ComponentData[], withDocuments: boolean): ComponentData[] {
  const withoutTab = ['app-module-header', DETAILS_MODULE, ...(withDocuments ? [] : [DOCUMENTS_MODULE])];
  return modules.filter(({ moduleName }) => !withoutTab.includes(moduleName));
}

/** The index of the tab that the query parameter `tabToLoad` asks for; -1 when there is none. */
export function landingOf(tabs: ComponentData[], tabToLoad: string): number | 'details' {
  if (isBlankOrNull(tabToLoad)) return tabs.length ? 0 : -1;
  if (tabToLoad === 'manage_accounts' || tabToLoad === 'update_phoneNumber') return 'details';
  const [wanted = ''] = tabToLoad.split('-');
  return tabs.findLastIndex(({ moduleName }) => moduleName.includes(wanted));
}

export function sectionFlags(moduleName = ''): ProfileSectionFlags {
  const flags = { interests: false, details: false, education: false, documents: false };
  const section = (Object.keys(flags) as (keyof typeof flags)[]).find((name) => moduleName.includes(name));
  return section ? { ...flags, [section]: true } : flags;
}

const TAB_LABELS: Record<string, string> = {
  'app-module-interests': 'profilePage.yourinterests',
  'app-module-education': 'profilePage.youreducation',
  [DOCUMENTS_MODULE]: 'Your Documents',
};

/** A label key or a literal. Any other module goes by the name that the layout gives its first component. */
export const tabLabel = ({ moduleName, moduleData }: ComponentData): string =>
  TAB_LABELS[moduleName] ?? moduleData[0]?.['display-name'] ?? '';
