import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { CourseFilterSelection } from '@wire/course-filters';

const { event_name, category, action, screen } = AnalyticsConstants;
const functionalityName = 'Course Filter';

const AMENITY_EVENTS: Partial<Record<string, string>> = {
  'Accommodation available': 'course_accomodation_toggle_on',
  'Scholarship available': 'course_scholarship_toggle_on',
  'Tivrel available': 'course_tivrel_toggle_on',
  'Internship available': 'course_internship_toggle_on',
};

const firebase = (event: string | undefined, pagename: string): Tracked['firebase'] =>
  event
    ? [event, { Category: category.course_filter, Label: '', Action: action.on_click, pagename }]
    : undefined;

export const closed = (pageName: string): Tracked => ({
  firebase: firebase(pageName && event_name.course_close_button, pageName),
  clickStream: [
    { CTATitle: 'Close Filter', functionalityName, pageName },
    pageName,
    ClickStreamEventTypes.CloseClicked,
  ],
});

export const cleared = (pageName: string): Tracked => ({
  firebase: firebase(pageName ? 'course_clear_all' : event_name.course_clear_all, pageName),
  clickStream: [
    { CTATitle: 'Clear All', functionalityName, pageName },
    pageName,
    ClickStreamEventTypes.ButtonClicked,
  ],
});

export const turnedOn = (pageName: string, value: string): Tracked => ({
  firebase: pageName
    ? firebase(AMENITY_EVENTS[value], pageName)
    : firebase(event_name.course_tivrel_toggle_on, screen.course),
});

export const applied = (pageName: string, selection: CourseFilterSelection): Tracked => ({
  firebase: firebase(pageName === 'omni_search_filter_page' ? event_name.course_apply_filters : '', pageName),
  clickStream: [
    {
      pageName,
      functionalityName,
      CTATitle: 'Apply filter',
      CRERegionCity: selection.cityList,
      // The dashboards get the states here too, and the subjects as the study level.
      CREDestinations: selection.cityList,
      studyLevel: selection.subjectArea,
      CREInternship: selection.internship,
      CREOnCampusAccomodation: selection.onCampusAccommodation,
      CREScholarship: selection.scholarship,
      CREOIPEligibleCourseFlag: selection.tivrel,
      studyMode: selection.studyMode,
    },
    pageName,
    pageName === 'course_list_page' ? ClickStreamEventTypes.CourseListingPageViewed : 'CourseSwipePageViewed',
  ],
});
