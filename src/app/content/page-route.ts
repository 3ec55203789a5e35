import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import type { ComponentKeyAttributes } from '@wire/component-data';

/** The query of a course page. Every sender fills in what it knows, so each field can be missing. */
export type CoursePageQuery = Partial<
  Record<
    | 'listId'
    | 'listTypeId'
    | 'isShortList'
    | 'courseName'
    | 'uvoCourseTitle'
    | 'subjectName'
    | 'institutionName'
    | 'institutionId'
    | 'uvoInstitutionName'
    | 'uvoInstitutionId'
    | 'previousPage'
    | 'algorithmName'
    | 'recommendedPosition'
    | 'countryName'
    | 'countryId'
    | 'studyLevel'
    | 'studyLevelId'
    | 'fromRecentlyviewed'
    | 'fromOipFailure',
    string
  >
>;

export interface PageRoute {
  params: Partial<Record<'courseId' | 'opportunityId' | 'institutionId' | 'pageUid' | 'topicName', string>>;
  query: CoursePageQuery & { topic?: string | string[]; subArticleName?: string };
}

/** The route of the page that a component is on. Another URL gives another page, so a snapshot is enough. */
export function injectPageRoute(): PageRoute {
  const { params, queryParams } = inject(ActivatedRoute).snapshot;
  return { params, query: queryParams };
}

/** The quick match sends it as `uvoCourseTitle`. */
export const courseNameOf = ({ query }: PageRoute): string | undefined =>
  query.courseName || query.subjectName || query.uvoCourseTitle;

/** The quick-match list sends the institution under other names. */
export const institutionOf = ({ query }: PageRoute): { id?: string; name?: string } => ({
  id: query.institutionId ?? query.uvoInstitutionId,
  name: query.institutionName ?? query.uvoInstitutionName,
});

/** The page's id, in the request field that belongs to its kind of page. */
export function ownIds({
  pageName,
  code,
}: Pick<ComponentData, 'pageName' | 'code'>): Pick<
  ComponentKeyAttributes,
  'course_id' | 'article_id' | 'institution_id'
> {
  return {
    course_id: pageName === 'course-detail' ? code : '',
    article_id: pageName === 'article-detail' ? code : '',
    institution_id: pageName === 'institution-profile' ? code : '',
  };
}
