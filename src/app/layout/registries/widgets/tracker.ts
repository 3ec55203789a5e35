/*
 * Supplies the tracker's stage hosts and the smaller widgets. Most entries go through three shared
 * import functions, because one module exports several of the classes. `widgets` spreads this
 * record last, so a key repeated here would win over the other areas.
 */
import type { WidgetLoaders } from '../widget-loader';

/**
 * Wrapped in a function so that the import starts when a loader first calls it. Later calls
 * resolve to the same module, so showing all six stages evaluates it once.
 */
const hosts = () => import('@app/apply/tracker/stage-hosts');
const applications = () => import('@app/apply/tracker/widgets/application-widgets');
const articles = () => import('@app/apply/tracker/widgets/article-widgets');

export const trackerWidgets: WidgetLoaders = {
  FindTheRightCourseComponent: async () => (await hosts()).FindTheRightCourseComponent,
  PrepareYourApplicationComponent: async () => (await hosts()).PrepareYourApplicationComponent,
  TrackYourApplicationComponent: async () => (await hosts()).TrackYourApplicationComponent,
  YourDecisionComponent: async () => (await hosts()).YourDecisionComponent,
  BeforeYouStartComponent: async () => (await hosts()).BeforeYouStartComponent,
  WhileStudyingComponent: async () => (await hosts()).WhileStudyingComponent,
  // Has a module to itself, so it needs no shared import function.
  PromptComponent: async () => (await import('@app/apply/tracker/widgets/prompt.component')).PromptComponent,
  ApplicationPreparationComponent: async () => (await applications()).ApplicationPreparationComponent,
  ApplicationsComponent: async () => (await applications()).ApplicationsComponent,
  DecisionComponent: async () => (await applications()).DecisionComponent,
  ContentItemLargeComponent: async () => (await articles()).ContentItemLargeComponent,
  ContentItemComponent: async () => (await articles()).ContentItemComponent,
  YourDestinationComponent: async () => (await articles()).YourDestinationComponent,
};
