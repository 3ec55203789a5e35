import type { Params } from '@angular/router';
import { paths, routeTo } from '@app/core/base/routing/paths';
import type { InboxDetailResponse } from '@wire/messages';

/** The course that the intake step of the in-app application shows, as pages hand it over. */
interface CourseData {
  courseId: string;
  countryCode: string;
  startDateDesc: string;
  studyLevel: string;
  courseTitle?: string;
  heroImage?: string;
  institutionName?: string;
  countryId: string;
  studyLevelId: string;
}

/** `earlier`: the course that was opened last. If it is the same one, it completes the message. */
export function courseDataOf(message: InboxDetailResponse, earlier: Partial<CourseData> | null): CourseData {
  const { courseId = '', courseName, universityName } = message;
  const same = courseId === earlier?.courseId ? earlier : null;
  return {
    courseId,
    countryCode: message.countryCode || '',
    startDateDesc: message.startDateDesc || '',
    studyLevel: message.studyLevel || '',
    courseTitle: courseName || same?.courseTitle,
    heroImage: same?.heroImage ?? '',
    institutionName: universityName || same?.institutionName,
    countryId: message.countryId || '',
    studyLevelId: message.studyLevelId || '',
  };
}

/** The buttons that a message can have, by the ids that the backend gives them. */
export const messageButtons = ['continue-link', 'apply-uvo-link', 'simialr-courses-link'] as const;
type MessageButton = (typeof messageButtons)[number];

interface ButtonTarget {
  path: string[];
  queryParams?: Params;
  /** The student may not know yet what "Apply" is. */
  isApplication?: true;
}

/** Where a button of the message leads; null: nowhere. `courseId` is the one with which the page was opened. */
export function targetOf(
  button: MessageButton,
  message: InboxDetailResponse,
  courseId: string | null,
): ButtonTarget | null {
  if (button === 'simialr-courses-link') return { path: [paths.courseList] };
  if (message.navigateTo === 'progresstrackerpage')
    return { path: [paths.tracker], queryParams: { courseId } };
  if (button === 'continue-link') return courseTarget(message);
  if (message.navigateTo !== 'intakepage') return null;
  return {
    path: [paths.intake],
    queryParams: { courseId: message.courseId, isInbox: 'Y' },
    isApplication: true,
  };
}

function courseTarget(message: InboxDetailResponse): ButtonTarget | null {
  if (!message.courseId) return null;
  return {
    path: routeTo.course({ uvoCourseId: message.courseId, opportunityId: message.availability_id }),
    queryParams: {
      listId: '',
      listTypeId: '',
      isShortList: 'false',
      courseName: message.courseName,
      institutionName: message.universityName,
      institutionId: message.uvoProviderId,
      previousPage: '',
    },
  };
}
