import type { Data, Route, Routes } from '@angular/router';

export interface Address extends Data {
  /** Where the page can be seen. Missing: nobody has said so yet. */
  example?: string;
  path: string;
  /** The names of the `loadChildren` functions that lead to the page, outermost first. */
  loaders: string[];
}

/** Every page of the route table with what its `data` says, that of the rows above it included. */
export async function addressesOf(
  routes: Routes,
  above = '',
  inherited: Data = {},
  outerLoaders: string[] = [],
): Promise<Address[]> {
  const found = await Promise.all(
    routes.map(async (route) => {
      const path = `${above}/${route.path}`.replace(/\/+/g, '/');
      const data = { ...inherited, ...route.data };
      const loaders = route.loadChildren ? [...outerLoaders, route.loadChildren.name] : outerLoaders;
      const children = await childrenOf(route);
      if (children) return addressesOf(children, path, data, loaders);
      return route.redirectTo === undefined ? [{ ...data, path, loaders }] : [];
    }),
  );
  return found.flat();
}

async function childrenOf({ children, loadChildren }: Route): Promise<Routes | undefined> {
  return loadChildren ? ((await loadChildren()) as Routes) : children;
}
