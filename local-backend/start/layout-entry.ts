import type { MicroComponentDescriptor, PageEntry, PageSlots } from '../../src/wire/component-data';

type Descriptor = [
  component: string,
  shownAs: string,
  more?: Omit<MicroComponentDescriptor, 'component-name'>,
];
export type Module = [name: string, ...descriptors: Descriptor[]];

/** Positions are counted from "1" on every level. */
const numbered = <T>(items: T[]): Record<string, T> =>
  Object.fromEntries(items.map((item, index) => [String(index + 1), item]));

/** The layout of one page: its modules in order, each with its components. */
export function page(pageName: string, ...modules: Module[]): PageEntry {
  const slots: PageSlots = numbered(
    modules.map(([name, ...descriptors]) => ({
      [name]: numbered(
        descriptors.map(([component, shownAs, more]) => ({
          'component-name': component,
          'display-name': shownAs,
          ...more,
        })),
      ),
    })),
  );
  return { pageName, [`app-page-${pageName}`]: slots } as PageEntry;
}
