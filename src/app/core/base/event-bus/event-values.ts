import type { CourseFilterAnswer } from '@wire/course-filters';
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

/** Signals that a card's preference list has become empty. */
export interface NoData {
  noData: true;
}

/** A list of preferences as it was saved. */
export type SavedPreference<Kind extends keyof UserPreferences> = UserPreferences[Kind] | [NoData];

/** The filters of a search, as the filter bar's popups return them; `noData` clears them all. */
export interface FilterUpdate {
  noData?: boolean;
  [filter: string]: unknown;
}

export interface OmniFilterState {
  /** Nothing is chosen, and no new search is needed. */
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

/** The search's filtered courses; an empty list clears the filters, and the string means that no course matches. */
export type FilteredCourses = CourseFilterAnswer | { data: true } | [] | 'CategoryListLoaded';
