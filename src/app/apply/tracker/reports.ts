/*
 * Turns a visit to the tracker into analytics records that pair a firebase event with a
 * click-stream message, or that hold screen names. `landed` picks the path by module name: two
 * stages run their applications through `eachApplication`, and any other name falls to
 * `stageOpened`. Nothing is sent from here, so callers have to pass the returned records on.
 */
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { ClickStreamMessage } from '@wire/click-stream';
import type { ApplicationItem, LandingData } from '@wire/tracker';

const PAGE = AnalyticsConstants.screen.progressTracker;

/**
 * Keyed by an application's status text. Partial makes a lookup possibly undefined, which stands
 * for a status without an event.
 */
type EventsByStatus = Partial<Record<string, Tracked['firebase']>>;

const event = (name: string, Action: string): Tracked['firebase'] => [
  name,
  { Category: PAGE, Action, pageName: PAGE },
];
const viewed = (record: ClickStreamMessage): Tracked['clickStream'] => [
  record,
  PAGE,
  ClickStreamEventTypes.ProgressTracker_Viewed,
];

/** The dashboards count two screen views for each page. */
export const pageCreated: Tracked = { screen: [PAGE, PAGE] };

export function stageOpened(moduleName: string, action: string): Tracked {
  // 'app-module-before-you-start' gives the stage id 'before-you-start' for the click stream and
  // the event name 'before_you_start'. A plain replace would change the first hyphen alone.
  const stageId = moduleName.replace('app-module-', '');
  return {
    firebase: event(stageId.replaceAll('-', '_'), action),
    clickStream: viewed({ courseApplicationStage: stageId }),
  };
}

/** The two stages that list applications report each application instead of the stage. */
export function landed(moduleName: string, data: LandingData, action: string): Tracked[] {
  switch (moduleName) {
    case 'app-module-track-your-application':
      return eachApplication(data.applications, {
        'Application Submitted': event('track_your_application_submitted', action),
        'Institution Acknowledged': event('track_your_application_acknowledged', action),
        'Info Pending': event('track_your_application_pending', action),
      });
    case 'app-module-your-decision':
      // The rejection is written out because its payload differs from what `event` builds: the
      // action goes into Label, and the page key is spelled pagename.
      return eachApplication(data.offer_received, {
        'Offer Received': event('your_decision_received', action),
        'Rejected by Institution': [
          'your_decision_rejected',
          { Category: PAGE, Label: action, Action: '', pagename: PAGE },
        ],
      });
    default:
      return [stageOpened(moduleName, action)];
  }
}

function eachApplication(items: ApplicationItem[] | undefined, events: EventsByStatus): Tracked[] {
  // Makes one report per application, in list order, and none for a missing list. A status without
  // an event leaves firebase undefined, but the click-stream message is still built.
  return (items ?? []).map(({ application }) => {
    // The course fields come from the first selection. A gap anywhere in the chain leaves them
    // undefined instead of throwing.
    const course = application?.courseselection?.[0]?.courseAvailability;
    return {
      firebase: events[application?.status ?? ''],
      clickStream: viewed({
        institutionId: application?.primaryCourseuvoInstitutionId,
        institutionName: application?.primaryCourseInstitutionName,
        courseId: course?.courseId,
        courseAvailabilityID: course?.availabilityId,
        courseTitle: course?.CourseName,
        courseStudyLevel: course?.levelOfStudy,
        courseApplicationId: application?.applicationId,
        courseApplicationCrmId: application?.crmId,
        courseApplicationStage: application?.applicationStatusCode,
        courseApplicationCrmStatus: application?.status,
      }),
    };
  });
}
