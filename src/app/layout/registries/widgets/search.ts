import type { WidgetLoaders } from '../widget-loader';

export const searchWidgets: WidgetLoaders = {
  CategoryListComponent: async () =>
    (await import('@app/search/categories/category-list.component')).CategoryListComponent,
  SearchCategoryListComponent: async () =>
    (await import('@app/search/categories/search-category-list.component')).SearchCategoryListComponent,
  SearchFilterComponent: async () =>
    (await import('@app/search/filters/search-filter.component')).SearchFilterComponent,
  SearchHeaderComponent: async () =>
    (await import('@app/search/header/search-header.component')).SearchHeaderComponent,
  ExplainerModuleComponent: async () =>
    (await import('@app/search/header/explainer-module.component')).ExplainerModuleComponent,
  ExplainerCopyComponent: async () =>
    (await import('@app/search/header/explainer-copy.component')).ExplainerCopyComponent,
  NoOfResultsComponent: async () =>
    (await import('@app/search/header/no-of-results.component')).NoOfResultsComponent,
  TitleComponent: async () => (await import('@app/search/header/title.component')).TitleComponent,
};
