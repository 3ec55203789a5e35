/**
 * Maps the layout's names to widgets. Names are scoped to their list: the same name can mean another widget in
 * another list. A name listed twice gives both widgets, in that order. A row takes effect once `widgets` has a loader
 * for its widget.
 */
type List = readonly (readonly [name: string, widget: string])[];

/** By module name. */
export const moduleLists = {
  home: [
    ['app-module-nba-banner', 'NbaBlueboxComponent'],
    ['app-module-content-hub', 'IconsComponent'],
    ['app-module-events', 'EventsInHomeComponent'],
    ['app-module', 'ScholarshipInHomeComponent'],
    ['app-module-courses', 'RecentlyViewedCoursesComponent'],
    ['app-module-article', 'FeaturedSectionComponent'],
    ['app-module-gallery', 'GalleryComponent'],
    ['app-module-notification', 'HomeNotificationsComponent'],
  ],
  detailPages: [
    ['app-module-header', 'HeaderComponent'],
    ['app-module-gallery', 'GalleryComponent'],
    ['app-module-criteria', 'CriteriaComponent'],
    ['app-module-courses', 'CoursesComponent'],
    ['app-module-content-hub', 'ContentHubComponent'],
    ['app-module-article', 'ArticleListComponent'],
    ['app-module-institutions', 'InstitutionListComponent'],
    ['app-module-article-detail', 'ArticleDetailComponent'],
    ['app-module-categories-list', 'CategoryListComponent'],
    ['app-module-highlight-style', 'HighlightStyleComponent'],
    ['app-module-recently-viewed-courses', 'CoursesComponent'],
    ['app-module-article-detail', 'ArticleContentComponent'],
    ['app-module-zipway-courses', 'ZipwayCourseListComponent'],
  ],
  subjectArticle: [
    ['app-module-header', 'HeaderComponent'],
    ['app-module-unique-selling-points', 'SubjectUniqueSellingPointsComponent'],
    ['app-module-accordion', 'SubjectAccordionComponent'],
    ['app-module-courses', 'CoursesComponent'],
    ['app-module-l2-subjects', 'SubjectL2SubjectsComponent'],
  ],
  searchResults: [
    ['app-module-header', 'SearchHeaderComponent'],
    ['app-module-highlight-style', 'HighlightStyleComponent'],
    ['app-module-search-filter', 'SearchFilterComponent'],
    ['app-module-courses', 'CoursesComponent'],
    ['app-module-explainer-copy', 'ExplainerModuleComponent'],
    ['app-module-categories-list', 'CategoryListComponent'],
  ],
  articleSearch: [
    ['app-module-header', 'SearchHeaderComponent'],
    ['app-module-search-filter', 'SearchFilterComponent'],
    ['app-module-article', 'ArticleListComponent'],
  ],
  omniSearch: [
    ['app-module-search-filter', 'OmniSearchFiltersComponent'],
    ['app-module-header', 'OmniSearchHeaderComponent'],
    ['app-module-omni-search', 'OmniCourseListComponent'],
    ['app-module-categories-list', 'CategoryListComponent'],
  ],
  criteria: [['app-module-categories-list', 'CategoryListComponent']],
  zipway: [
    ['app-module-header', 'ZipwayHeaderComponent'],
    ['app-module-explainer-copy', 'ZipwayExplainerCopyComponent'],
    ['app-module-zipway-courses', 'ZipwayCourseListComponent'],
  ],
  profile: [
    ['app-module-details', 'YourDetailsComponent'],
    ['app-module-education', 'YourEducationComponent'],
    ['app-module-interests', 'YourInterestsComponent'],
    ['app-module-kestrin-rewards', 'KestrinAndZesoraComponent'],
    ['app-module-documents', 'YourDocumentsComponent'],
  ],
  progressTracker: [
    ['app-module-before-you-start', 'BeforeYouStartComponent'],
    ['app-module-find-the-right-course', 'FindTheRightCourseComponent'],
    ['app-module-prepare-your-application', 'PrepareYourApplicationComponent'],
    ['app-module-track-your-application', 'TrackYourApplicationComponent'],
    ['app-module-while-you-are-studying', 'WhileStudyingComponent'],
    ['app-module-your-decision', 'YourDecisionComponent'],
  ],
  apply: [
    ['app-module-select-a-course', 'CourseListPage'],
    ['app-module-fill-in-application-form', 'ApplicationFillInFormComponent'],
    ['app-module-documents', 'DocumentUploadPage'],
    ['app-module-apply', 'ProgressTrackerPage'],
  ],
  events: [['app-module-events', 'EventsComponent']],
  scholarship: [['app-module', 'ScholarshipComponent']],
  rewards: [
    ['app-module-header', 'KestrinZesoraHeaderComponent'],
    ['app-module-kestrin-rewards', 'KestrinAndZesoraComponent'],
  ],
} as const satisfies Record<string, List>;

/** By the "component-name" of a module's descriptors. */
export const componentLists = {
  header: [
    ['title', 'HeaderTitleComponent'],
    ['cta', 'HeaderCtaComponent'],
    ['sams-cta', 'SamsCtaComponent'],
    ['institution-media-carousel-component', 'GalleryPopupComponent'],
  ],
  progressTracker: [
    ['prompt-component', 'PromptComponent'],
    ['shortlist-component', 'CoursesComponent'],
    ['content-item-large', 'ContentItemLargeComponent'],
    ['content-item', 'ContentItemComponent'],
    ['applications-component', 'ApplicationsComponent'],
    ['your-destination-component', 'YourDestinationComponent'],
    ['your-decision-component', 'DecisionComponent'],
    ['application-preparation-component', 'ApplicationPreparationComponent'],
  ],
  profile: [
    ['academic-education', 'AcademicEducationComponent'],
    ['countries', 'CountriesComponent'],
    ['personal-information', 'PersonalInformationComponent'],
    ['password', 'PasswordComponent'],
    ['subject-areas', 'SubjectAreasComponent'],
    ['study-level', 'StudyLevelComponent'],
    ['intake-year', 'IntakeYearComponent'],
    ['education', 'EducationComponent'],
    ['english-language-test', 'EnglishLanguageTestComponent'],
    ['admission-test', 'AdmissionTestComponent'],
  ],
  searchResults: [
    ['no-of-results', 'NoOfResultsComponent'],
    ['title', 'TitleComponent'],
    ['explainer-copy', 'ExplainerCopyComponent'],
  ],
  omniSearch: [
    ['no-of-results', 'OmniSearchNoOfResultsComponent'],
    ['title', 'OmniSearchTitleComponent'],
  ],
  searchExplainer: [
    ['no-of-results', 'NoOfResultsComponent'],
    ['title', 'TitleComponent'],
    ['categories-list', 'SearchCategoryListComponent'],
    ['explainer-copy', 'ExplainerCopyComponent'],
  ],
  discover: [
    ['discoverTitle', 'HeaderTitleComponent'],
    ['cta', 'HeaderCtaComponent'],
    ['title', 'HeaderTitleComponent'],
  ],
} as const satisfies Record<string, List>;

type WidgetOf<Lists> = {
  [Key in keyof Lists]: Lists[Key] extends List ? Lists[Key][number][1] : never;
}[keyof Lists];
/** The class of every widget that a layout can ask for. */
export type WidgetName = WidgetOf<typeof moduleLists> | WidgetOf<typeof componentLists>;
