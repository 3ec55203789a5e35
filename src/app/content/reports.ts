import { hasInstantAnswer } from '@app/core/api/courses/course-actions';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import type { ClickStreamMessage } from '@wire/click-stream';
import type { HeaderTitleEntry } from '@wire/detail-header';
import { courseNameOf, institutionOf, type PageRoute } from './page-route';

const { screen } = AnalyticsConstants;

/** The click-stream record of a tap on the course page. */
export function courseTap(
  CTATitle: string,
  eventType: string,
  course: ClickStreamMessage,
): NonNullable<Tracked['clickStream']> {
  const record = {
    pageName: 'Course detail page',
    functionalityName: 'Course details page',
    actionType: 'Interaction',
    sourcePageName: screen.course_detail,
    ...course,
    CTATitle,
  };
  return [record, screen.course_detail, eventType];
}

/** The course of `courseTap`, for the title block and its gallery. */
export function titledCourse(title: HeaderTitleEntry, route: PageRoute): ClickStreamMessage {
  return {
    courseAvailabilityIsOipable: String(hasInstantAnswer(title)),
    courseAvailabilityId: title.opportunityId,
    uvoInstitutionId: institutionOf(route).id,
    uvoCourseName: title.courseTitle,
    institutionCountryName: title.countryName,
    uvoCourseId: route.params.courseId,
  };
}

export function firebaseClick(
  event: string,
  Category: string,
  pagename = 'Course details page',
  Action = 'on click',
): NonNullable<Tracked['firebase']> {
  return [event, { Category, Label: '', Action, pagename }];
}

/** On the older home page only. */
export const institutionClick = (institution_name: string | undefined): Tracked => ({
  uxcam: ['recommended_institutions_list', { institution: 'clicked', institution_name }],
});

/** A course and its institution, with the level and fee that the title block has stored. */
export function storedCourse(route: PageRoute, isAdvertiser: boolean | undefined): ClickStreamMessage {
  const stored = (key: 'studyLevel' | 'courseFee') => {
    const value = local.get(key);
    return isBlankOrNull(value) ? undefined : value;
  };
  return {
    ...namedCourse(route, isAdvertiser),
    courseStudyLevel: stored('studyLevel'),
    courseFees: stored('courseFee'),
  };
}

export const namedCourse = (route: PageRoute, isAdvertiser: boolean | undefined): ClickStreamMessage => ({
  courseId: route.params.courseId,
  courseAvailabilityID: route.params.opportunityId,
  courseTitle: courseNameOf(route),
  institutionName: route.query.institutionName,
  isAdvertiser: isAdvertiser ? 'Y' : 'N',
});
