import type { ClickStreamMessage } from '@wire/click-stream';
import { local } from '../../base/storage/text-store';
import { orEmpty } from '../../base/validation/blank';

export interface OfferEvent {
  /** The course, from the page's query parameters. */
  course: { courseId?: string; opportunity_id?: string; isAdviserFlag?: string | boolean };
  institutionName: string;
  courseTitle: string;
  /** "Yes" or "No"; so are the three fields after the next one. */
  oipable: string;
  /** Which qualifications were looked at, for example "Summary Qualifications". */
  matchingType: string;
  summaryMatched: string;
  detailedMatched: string;
  button: string;
  /** "failScreen": the course is read from storage only. */
  screenType?: string;
  failureReason?: string;
}

/** The level of the course viewed last; a blank stands for none. */
export const storedStudyLevel = (): string => orEmpty(local.get('studyLevel')) || ' ';

/** The click-stream record for a step towards an offer in principle. */
export function offerRecord({ course, screenType, ...event }: OfferEvent): ClickStreamMessage {
  const failed = screenType === 'failScreen';
  return {
    courseId: course.courseId,
    courseAvailabilityID: (failed ? local.get('preOipAvailability') : course.opportunity_id) ?? undefined,
    courseTitle: event.courseTitle,
    courseStudyLevel: failed ? storedStudyLevel() : '',
    courseAvailabilityIsOipable: event.oipable,
    institutionName: event.institutionName,
    isAdvertiser: course.isAdviserFlag,
    oipMatchingTypePerformed: event.matchingType,
    oipSummaryMatched: event.summaryMatched,
    oipDetailedMatched: event.detailedMatched,
    oipInitiationFailureReason: event.failureReason,
    buttonClicked: event.button,
  };
}
