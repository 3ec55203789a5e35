import { routeTo } from '@app/core/base/routing/paths';
import { AdjustTokens, appLandingPage, shareLinkBase } from '@app/core/tracking/attribution/adjust-tokens';
import type { CourseSummary } from '@wire/courses';

type LinkedCourse = Pick<
  CourseSummary,
  'uvoCourseId' | 'uvoCourseTitle' | 'institutionName' | 'uvoInstitutionId'
> & {
  opportunityId?: string;
};

/** Encodes only what would cut the query short or change a value. */
const inQuery = (value: string | undefined): string => (value ?? '').replace(/[%&#+]/g, encodeURIComponent);

/** Opens the course in the app. */
export function courseShareLink(course: LinkedCourse): string {
  const [page, ...ids] = routeTo.course(course);
  const query = [
    'listTypeId=3',
    'isShortList=true',
    `courseName=${inQuery(course.uvoCourseTitle)}`,
    `institutionName=${inQuery(course.institutionName)}`,
    `institutionId=${inQuery(course.uvoInstitutionId)}`,
    AdjustTokens.course_share,
  ];
  return `${shareLinkBase}${page}/${ids.map(encodeURIComponent).join('/')}?${query.join('&')}`;
}

export const appDownloadLink = `${shareLinkBase}/?adj_t=${AdjustTokens.app_download}&adj_engagement_type=fallback_click&adj_fallback=${encodeURIComponent(appLandingPage)}`;
