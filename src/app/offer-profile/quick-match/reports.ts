import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import type { MatchedCourse } from '@wire/quick-match';

const { screen, event_name, uxCamScreen } = AnalyticsConstants;

export const PAGE_NAME = screen.Matched_courses_page;
const CHECK = 'Check if you can get in';

export interface ReportedStudent {
  userId: string;
  studyLevel: string;
  studyLevelId: string;
}

const onThisPage = { functionalityName: 'Tivrel', sourcePageName: PAGE_NAME };

export const listReports = (student: ReportedStudent): Tracked[] => [
  { screen: PAGE_NAME, clickStream: ['', screen.oip, ClickStreamEventTypes.ZipwayPageViewed] },
  {
    clickStream: [
      { ...student, ...onThisPage, actionType: 'Engagement' },
      PAGE_NAME,
      ClickStreamEventTypes.PageViewed,
    ],
  },
];

/** Dashboards count both of these pairs, so the Firebase event goes out twice. */
export const decisionReports = (course: MatchedCourse, student: ReportedStudent): Tracked[] => [
  {
    firebase: [
      event_name.getdecision_clicked,
      { Category: 'OIP', Label: `${course.uvoCourseTitle}|${course.institutionName}`, pageName: PAGE_NAME },
    ],
    uxcamScreen: uxCamScreen.courseWithZipway,
    uxcam: [UxCamEvents.zipway_course, { course: course.uvoCourseTitle }],
    clickStream: [
      {
        courseId: course.uvoCourseId,
        courseAvailabilityID: course.opportunityId,
        courseTitle: course.uvoCourseTitle,
        CTATitle: CHECK,
        applicationFeeWaived: course.isApplicationFeeWaivedForOip === 'Yes' ? 'Y' : 'N',
        functionalityName: `${CHECK} clicked`,
        actionType: 'Interaction',
        institutionId: course.uvoInstitutionId,
        institutionName: course.institutionName,
        isAdvertiser: course.isAdvertiserFlag,
      },
      screen.oip,
      ClickStreamEventTypes.ZipwayGetDecisionClicked,
    ],
  },
  {
    firebase: [event_name.getdecision_clicked, { Category: '', Label: '', pageName: PAGE_NAME }],
    clickStream: [
      {
        ...student,
        ...onThisPage,
        actionType: 'Interaction',
        CTATitle: CHECK,
        courseAvailabilityId: course.opportunityId,
        uvoCourseId: course.uvoCourseId,
        uvoCourseName: course.uvoCourseTitle,
        uvoInstitutionId: course.uvoInstitutionId,
        institutionCountryName: course.countryName,
        courseAvailabilityIsOipable: 'true',
      },
      PAGE_NAME,
      ClickStreamEventTypes.ButtonClicked,
    ],
  },
];

export const explainerReport = (kind: 'getStarted' | 'continue'): Tracked => ({
  uxcamScreen: uxCamScreen.zipway,
  uxcam: kind === 'getStarted' ? UxCamEvents.zipway_getstarted : undefined,
});
