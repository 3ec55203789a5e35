import type { Data, Route, Routes } from '@angular/router';

export interface PageRoute extends Data {
  /** The page's example URL; missing if its route declares none. */
  example?: string;
  path: string;
  /** The names of the `loadChildren` functions that lead to the page, outermost first. */
  loaders: string[];
}

/** Every page of the route table with its `data`, including what it inherits from parent routes. */
export async function pageRoutesOf(
  routes: Routes,
  above = '',
  inherited: Data = {},
  outerLoaders: string[] = [],
): Promise<PageRoute[]> {
  const found = await Promise.all(
    routes.map(async (route) => {
      const path = `${above}/${route.path}`.replace(/\/+/g, '/');
      const data = { ...inherited, ...route.data };
      const loaders = route.loadChildren ? [...outerLoaders, route.loadChildren.name] : outerLoaders;
      const children = await childrenOf(route);
      if (children) return pageRoutesOf(children, path, data, loaders);
      return route.redirectTo === undefined ? [{ ...data, path, loaders }] : [];
    }),
  );
  return found.flat();
}

async function childrenOf({ children, loadChildren }: Route): Promise<Routes | undefined> {
  return loadChildren ? ((await loadChildren()) as Routes) : children;
}
