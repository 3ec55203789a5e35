import type { CourseFilterAnswer } from '@wire/course-filters';
import type { CourseSummary } from '@wire/courses';
import type { UserPreferences } from '@wire/preferences';

/** The scrolled content of a page: an `ion-content`. */
export type ScrollArea = Pick<HTMLIonContentElement, 'scrollToTop'>;

/** Which part of the profile page shows: at most one. */
export type ProfileSectionFlags = Record<'interests' | 'details' | 'education' | 'documents', boolean>;

/** Which stage of the progress tracker shows: at most one. */
export type ProgressTrackerFlags = Record<
  'rightCourse' | 'prepareApplication' | 'trackApplication' | 'decision' | 'beforeStart' | 'whileStudying',
  boolean
>;

/** Says that the list of preferences which a card would show has become empty. */
export interface NoData {
  noData: true;
}

/** A list of preferences as it was saved. */
export type SavedPreference<Kind extends keyof UserPreferences> = UserPreferences[Kind] | [NoData];

/** The filters of a search, as the popups of the filter bar give them; `noData` takes them all back. */
export interface FilterUpdate {
  noData?: boolean;
  [filter: string]: unknown;
}

export interface OmniFilterState {
  /** Nothing is chosen, and nobody need search again. */
  noData: boolean;
  listType: string;
  sort: string;
  moreFilters?: Record<string, unknown>;
}

export const noOmniFilters = (): OmniFilterState => ({
  noData: true,
  listType: '',
  sort: '',
  moreFilters: {},
});

/** The search's courses by the course filters; an empty list takes them back, the text says that there are none. */
export type FilteredCourses = CourseFilterAnswer | { data: true } | [] | 'CategoryListLoaded';

/** A shortlisted course that is picked for sharing. */
export type SharedCourse = CourseSummary;
