/*
 * Builds what analytics is told about each action in the search, as plain `Tracked` objects with a
 * part for Firebase, UXCam or the click stream. Nothing is sent from here: the caller hands the
 * object to `AnalyticsService.track`. A part that is left out is not reported to that tool, and an
 * empty object stands for an action that is not reported at all.
 */
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes as types } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import type { Suggestion } from '../box/suggestions';
import type { OmniPage } from './recent-searches';
import { ALL_RESULTS, type ResultType } from './result-kinds';

const { event_name, category, label, action, screen } = AnalyticsConstants;

const PAGE_NAMES = { start: screen.search, results: screen.searchResult };

/**
 * Scholarships and subject articles have no entry, which makes `viewAllReport` return an empty
 * object for them. A new result type stays unreported until it is added here, and `Partial` keeps
 * the compiler from pointing that out.
 */
const VIEW_ALL_EVENTS: Partial<Record<ResultType, string>> = {
  courses: types.Course_Searched,
  institution: types.Institution_Searched,
  guidance: types.StudentGuidanceSearched,
  [ALL_RESULTS]: types.StudentAllResultsSearched,
};

/** The dashboards expect the typed text as the name of the field, not as its value. */
const searched = (typed: string, value: string, type: string): Tracked['clickStream'] => [
  { [typed]: value },
  screen.search,
  type,
];

/**
 * Typing "law" gives a click stream that starts with { law: 'all results' }, whichever page it was
 * typed on. The page changes just the Firebase `pageName`.
 */
export const searchKeyReport = (page: OmniPage, typed: string): Tracked => ({
  firebase: [event_name.search, { Category: category.search, Label: '', pageName: PAGE_NAMES[page] }],
  clickStream: searched(typed, ALL_RESULTS, types.Keyword_Searched),
});

/**
 * "View all" of institutions for "law" gives { law: 'institution' } with the institution event.
 */
export function viewAllReport(type: ResultType, typed: string): Tracked {
  const event = VIEW_ALL_EVENTS[type];
  return event ? { clickStream: searched(typed, type, event) } : {};
}

/** `typed` is the text that the suggestions were for, `boxText` the input's current value. */
export function suggestionReport(
  page: OmniPage,
  { kind, id, title }: Suggestion,
  typed: string,
  boxText: string,
): Tracked {
  const common = { Category: category.search, pageName: PAGE_NAMES[page] };
  // On the results page this returns an empty object, so spreading it adds no `uxcam` key to the
  // report.
  const uxcam = (criteria: string): Tracked =>
    page === 'start' ? { uxcam: [UxCamEvents.search, { criteria }] } : {};
  switch (kind) {
    // Courses differ from the other kinds: UXCam hears of them on both pages, so the helper above
    // is not used, and the start page has its own set of Firebase fields instead of `common`.
    case 'courses':
      return {
        firebase: [
          event_name.searchCourse,
          page === 'start'
            ? { Category: category.search, Label: label.courseSearch, Action: '', pagename: screen.search }
            : { ...common, Label: label.courseSearch },
        ],
        uxcam: [UxCamEvents.search, { criteria: 'Subject' }],
        clickStream: searched(typed, boxText, types.Course_Searched),
      };
    case 'institution':
      return {
        firebase: [event_name.searchUniv, { ...common, Label: label.univsearch }],
        ...uxcam('University'),
        clickStream: searched(typed, boxText, types.Institution_Searched),
      };
    // Guidance is the one kind whose Firebase action holds both texts: typing "vis" and picking
    // "Visas" gives "vis|Visas".
    case 'guidance':
      return {
        firebase: [
          event_name.Search_Guidance,
          { ...common, Label: label.Guidance_search, Action: `${typed}|${title}` },
        ],
        ...uxcam('Guidance'),
        clickStream: searched(typed, boxText, types.StudentGuidanceSearched),
      };
    case 'scholarship':
      return page === 'start' ? {} : scholarshipClick(event_name.schl_tab_scholarship);
    // The same report on both pages. It takes the article from the suggestion and ignores the
    // typed text.
    case 'subject article':
      return subjectGuideReport(id, title);
  }
}

/**
 * `suggestionReport` stands above this constant but may use it, because it runs only when called,
 * after the module has been evaluated.
 */
const scholarshipClick = (event: string): Tracked => ({
  firebase: [event, { Category: category.scholarship_omini_tab, Label: '', Action: action.clicks }],
});

export const subjectGuideReport = (articleId: string, articleTitle: string): Tracked => ({
  clickStream: [
    { actionType: 'Interaction', pageName: 'Subject article details page', articleId, articleTitle },
    screen.subject_article,
    types.PageViewed,
  ],
});

export const topicReport = (topic: string): Tracked => ({
  firebase: [
    `article_tile_${topic}`,
    { Category: category.article_tile_clicks, Label: '', Action: action.on_click },
  ],
});

export const resultsViewedReport = (searchKeyword: string): Tracked => ({
  clickStream: [
    { pageName: 'home Nav Omni Search', actionType: 'Interaction', searchKeyword },
    screen.home_screen,
    types.SearchResultsViewed,
  ],
});

/**
 * `scholarshipClick` brings just the Firebase part, so the click stream added here replaces
 * nothing.
 */
export const scholarshipTabReport = (): Tracked => ({
  ...scholarshipClick(event_name.scholarship_tabName),
  clickStream: [
    { functionalityName: 'Scholarship' },
    screen.omni_search_result_page,
    types.ScholarshipListingPageViewed,
  ],
});

export const scholarshipCardReport = (scholarshipID: string): Tracked => ({
  clickStream: [
    { functionalityName: 'Scholarship', scholarshipID },
    screen.omni_search_result_page,
    types.ScholarshipTileClicked,
  ],
});
