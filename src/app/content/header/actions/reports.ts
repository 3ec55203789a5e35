/*
 * Builds the analytics records for the header actions and sends none of them itself. Each function
 * takes the page route, mostly with the loaded header data, and returns a record with a part per
 * analytics channel: firebase, clickStream and, for some application taps, uxcam. Small helpers at
 * the top supply the fields that several records share. The callers pass the results to the
 * analytics service, so the functions keep no state and can be called in any order.
 */
import { joined } from '@app/core/base/formats/joined';
import type { OfferCourse } from '@app/core/flows/alerts/missing-answers-alert';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes as Types } from '@app/core/tracking/analytics/click-stream-event-types';
import type { HeaderCtaData } from '@wire/detail-header';
import type { UserPreferences } from '@wire/preferences';
import { courseNameOf, type PageRoute } from '../../page-route';
import { namedCourse, storedCourse } from '../../reports';

const { event_name, screen } = AnalyticsConstants;
const COURSE_PAGE = screen.Course_details_page;

/**
 * Course 'A' at institution 'B' gives the label 'A | B'.
 */
const labelOf = (route: PageRoute) => joined([courseNameOf(route), route.query.institutionName], ' | ');
const courseAction = (route: PageRoute) => ({
  Category: 'Course_Details',
  Label: labelOf(route),
  pageName: COURSE_PAGE,
});
/**
 * Availability is written as 'Yes' or 'No', unlike the 'Y' or 'N' of the institution record below.
 * A missing flag counts as 'No'.
 */
const offerableCourse = (route: PageRoute, data: HeaderCtaData) => ({
  ...storedCourse(route, data.isAdvertiserFlag),
  courseAvailabilityIsOipable: data.isOipableFlag ? 'Yes' : 'No',
});
const institutionRecord = ({ params, query }: PageRoute, data: HeaderCtaData) => ({
  institutionId: params.institutionId,
  institutionName: query.institutionName,
  isAdvertiser: data.isAdvertiserFlag ? 'Y' : 'N',
});

/**
 * Returns the reports in sending order. From the search results there are two: the selection and
 * the details. From anywhere else there are three, with the details between the two recommendation
 * events.
 */
export function courseOpened(route: PageRoute): Tracked[] {
  const Label = labelOf(route);
  const details: Tracked = {
    firebase: [
      event_name.courseDetails,
      { Category: 'Search', Label: 'Course_Search', Action: Label, pageName: 'Search' },
    ],
  };
  if (route.query.previousPage === 'searchResults')
    return [{ firebase: [event_name.searchResultCourseSelection, { Category: 'Search', Label }] }, details];
  const named = {
    Category: 'Search',
    Label: 'Search_result',
    Action: courseNameOf(route),
    pageName: 'Search_Results',
  };
  return [
    { firebase: [event_name.courseRecommanded, { Category: 'Discover', Label }] },
    details,
    { firebase: [event_name.recommandedCourse, named] },
  ];
}

export const courseViewed = (route: PageRoute, data: HeaderCtaData): Tracked => ({
  clickStream: [offerableCourse(route, data), screen.course, Types.CourseDetails_Viewed],
});

/**
 * The advertiser flag chooses between two firebase events; a missing flag counts as not an
 * advertiser, here and in the click stream record.
 */
export const institutionViewed = (route: PageRoute, data: HeaderCtaData): Tracked => ({
  firebase: [
    data.isAdvertiserFlag ? event_name.unitversityCH : event_name.unitversityNCH,
    {
      Category: 'University_Details',
      Action: route.query.institutionName,
      Label: 'University_Page',
      pageName: screen.insitutionDetails,
    },
  ],
  clickStream: [institutionRecord(route, data), screen.insitution, Types.InstitutionProfile_Viewed],
});

export const institutionShared = (route: PageRoute, data: HeaderCtaData): Tracked => ({
  firebase: [
    event_name.institution_detail_share,
    { Category: 'institution details page', Action: 'on click', pageName: screen.insitutionDetails },
  ],
  clickStream: [
    {
      ...institutionRecord(route, data),
      CTATitle: 'Share Institution',
      functionalityName: 'Share Institution',
      actionType: 'Interaction',
    },
    screen.insitutionDetails,
    Types.ButtonClicked,
  ],
});

/**
 * Action and Label come after the spread on purpose: 'Shortlist' has to replace the course and
 * institution label that courseAction() sets.
 */
export const heartTapped = (route: PageRoute): Tracked => ({
  firebase: [
    event_name.courseDetails,
    { ...courseAction(route), Action: courseNameOf(route), Label: 'Shortlist' },
  ],
});

/**
 * isOn is the state after the change: true reports an addition, false a removal.
 */
export const shortlistChanged = (route: PageRoute, data: HeaderCtaData, isOn: boolean): Tracked => ({
  clickStream: [
    storedCourse(route, data.isAdvertiserFlag),
    screen.course,
    isOn ? Types.CourseShortlist_Added : Types.CourseShortlist_Removed,
  ],
});

export const enquiryStarted = (route: PageRoute, data: HeaderCtaData): Tracked => ({
  clickStream: [
    namedCourse(route, data.isAdvertiserFlag),
    screen.CourseDetails,
    Types.CourseDetailsApplyWithUVOClicked,
  ],
  firebase: [event_name.enquiry_cta, courseAction(route)],
});

/**
 * The course and availability ids come from the path parameters, the names and the institution id
 * from the query. What the address lacks stays undefined.
 */
const interaction = ({ params, query }: PageRoute) => ({
  actionType: 'Interaction',
  courseAvailabilityId: params.opportunityId,
  uvoCourseId: params.courseId,
  uvoCourseName: query.courseName,
  uvoInstitutionId: query.institutionId,
  institutionCountryName: query.countryName,
  sourcePageName: COURSE_PAGE,
});

/**
 * Needs no header data: the availability is the fixed text 'true', since this button belongs to
 * the offer check. Without a preferred level both level fields are undefined, and a null user id
 * becomes undefined as well.
 */
export const checkTapped = (
  route: PageRoute,
  userId: string | null,
  level: UserPreferences['preferredStudyLevel'][number] | undefined,
): Tracked => ({
  clickStream: [
    {
      ...interaction(route),
      userId: userId ?? undefined,
      functionalityName: 'Tivrel',
      CTATitle: 'Check if you can get in',
      courseAvailabilityIsOipable: 'true',
      studyLevel: level?.study_level_name,
      studyLevelId: level?.study_level_id,
    },
    COURSE_PAGE,
    Types.ButtonClicked,
  ],
  firebase: [event_name.check_if_i_can_get_in_cd_cta, { Category: '', Label: '' }],
});

/**
 * Two separate questions shape the record. 'YET_TO_START' gives summary matching and 'CHECK IF I
 * CAN GET IN'; 'COMPLETED' gives detailed matching and 'GET OFFER'. Any other status, such as
 * 'SUMMARY', or a missing one gives detailed matching with the 'CHECK' button text.
 */
export function offerInterest(route: PageRoute, data: HeaderCtaData): Tracked {
  const isNew = data.completionStatus === 'YET_TO_START';
  const isComplete = data.completionStatus === 'COMPLETED';
  // Order matters here: courseFees follows the spread, so it clears any fee the stored course may
  // bring.
  const record = {
    ...offerableCourse(route, data),
    courseFees: undefined,
    oipMatchingTypePerformed: isNew ? 'Summary Qualifications' : 'Detailed Qualifications',
    oipSummaryMatched: isNew ? 'Yes' : 'No',
    oipDetailedMatched: isNew ? 'No' : 'Yes',
    buttonClicked: isComplete ? 'GET OFFER' : 'CHECK IF I CAN GET IN',
  };
  return {
    firebase: [isComplete ? event_name.getADecisionToday : event_name.checkIfICanGetIn, courseAction(route)],
    clickStream: [record, screen.course, Types.StudentOIPCourse_InterestExpressed],
  };
}

/**
 * Each role feeds different channels: 'view' the click stream alone, the other two firebase and
 * uxcam as well. 'applied' is what remains after both checks, so a new role would be reported as
 * 'applied' unless it gets a branch of its own.
 */
export function applicationTap(
  route: PageRoute,
  { studyLevel }: OfferCourse,
  role: 'view' | 'applied' | 'apply',
): Tracked {
  const page = screen.Course_detail_page;
  // Only the button title differs between the roles. pageName uses another screen constant than
  // the sourcePageName that interaction() adds.
  const record = (CTATitle: string) => ({
    ...interaction(route),
    pageName: page,
    functionalityName: 'Apply Now',
    CTATitle,
    studyLevel,
  });
  if (role === 'view') return { clickStream: [record('View offer'), page, Types.ButtonClicked] };
  if (role === 'apply')
    return {
      uxcamScreen: screen.sam_course_select,
      uxcam: event_name.sam_apply_with_uvo,
      firebase: [event_name.sam_apply_with_uvo, { Category: 'SAM', Action: 'on click' }],
      clickStream: [record('Apply with Uvo'), screen.sam_course_select, Types.ApplyNowClicked],
    };
  // The title is written out here and not taken from CtaLabels, so changing the label there leaves
  // the reports as they are.
  const [event, button] = [event_name.applied_see_next_cta_clicked, "Applied! See what's next"];
  return {
    firebase: [event, { Category: 'CD Page', Label: page, Action: 'on click', pageName: COURSE_PAGE }],
    uxcam: [event, { button }],
    clickStream: [record(button), page, Types.ApplyNowClicked],
  };
}
