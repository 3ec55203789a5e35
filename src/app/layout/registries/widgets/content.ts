/*
 * Gives the loaders for headers, hub modules, lists, articles and subject guides. `widgets`
 * spreads this record first, so an equal key in a later area would replace the loader given here.
 * `itemsOf` finds a loader by its key, which therefore has to match the widget name used in the
 * lists.
 */
import type { WidgetLoaders } from '../widget-loader';

/** `GalleryPopupComponent` has no loader although the header's list names it: it has something to show only as a popup. */
export const contentWidgets: WidgetLoaders = {
  // The property is read after the `await` because a loader must resolve to the component class,
  // not to the module object that `import()` gives.
  HeaderComponent: async () => (await import('@app/content/header/header.component')).HeaderComponent,
  HeaderTitleComponent: async () =>
    (await import('@app/content/header/title/header-title.component')).HeaderTitleComponent,
  HeaderCtaComponent: async () =>
    (await import('@app/content/header/actions/header-cta.component')).HeaderCtaComponent,
  SamsCtaComponent: async () =>
    (await import('@app/content/header/actions/sams-cta.component')).SamsCtaComponent,
  // This loader and the next two import the same module, so whichever runs first brings in the
  // code of all three.
  ContentHubComponent: async () =>
    (await import('@app/content/hub/hub-modules.component')).ContentHubComponent,
  CriteriaComponent: async () => (await import('@app/content/hub/hub-modules.component')).CriteriaComponent,
  GalleryComponent: async () => (await import('@app/content/hub/hub-modules.component')).GalleryComponent,
  HighlightStyleComponent: async () =>
    (await import('@app/content/lists/highlight-style.component')).HighlightStyleComponent,
  InstitutionListComponent: async () =>
    (await import('@app/content/lists/institution-list.component')).InstitutionListComponent,
  ArticleListComponent: async () =>
    (await import('@app/content/lists/article-list.component')).ArticleListComponent,
  ArticleDetailComponent: async () =>
    (await import('@app/content/article/article-detail.component')).ArticleDetailComponent,
  ArticleContentComponent: async () =>
    (await import('@app/content/article/article-content.component')).ArticleContentComponent,
  SubjectUniqueSellingPointsComponent: async () =>
    (await import('@app/content/guide/subject-unique-selling-points.component'))
      .SubjectUniqueSellingPointsComponent,
  SubjectAccordionComponent: async () =>
    (await import('@app/content/guide/subject-accordion.component')).SubjectAccordionComponent,
  SubjectL2SubjectsComponent: async () =>
    (await import('@app/content/guide/subject-l2-subjects.component')).SubjectL2SubjectsComponent,
};
