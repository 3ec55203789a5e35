/*
 * Supplies the widgets of the category lists, the search results and the omni search. Both
 * searches contribute to one flat record, which is why the omni variants carry their own keys.
 */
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
  // Loads the title from the search header folder; `OmniSearchTitleComponent` is a different
  // class, so swapping the keys in a list changes what the page shows without a type error.
  TitleComponent: async () => (await import('@app/search/header/title.component')).TitleComponent,
  OmniSearchFiltersComponent: async () =>
    (await import('@app/search/omni/results/omni-search-filters.component')).OmniSearchFiltersComponent,
  OmniSearchHeaderComponent: async () =>
    (await import('@app/search/omni/results/omni-search-header.component')).OmniSearchHeaderComponent,
  OmniSearchTitleComponent: async () =>
    (await import('@app/search/omni/results/omni-search-title.component')).OmniSearchTitleComponent,
  OmniSearchNoOfResultsComponent: async () =>
    (await import('@app/search/omni/results/omni-search-no-of-results.component'))
      .OmniSearchNoOfResultsComponent,
  // Comes from the tabs folder, apart from the omni results widgets above, so its code is
  // requested separately from theirs.
  OmniCourseListComponent: async () =>
    (await import('@app/search/omni/tabs/omni-course-list.component')).OmniCourseListComponent,
};
