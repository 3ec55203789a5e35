import { Type } from '@sinclair/typebox';
import { MicroComponentRequest } from '../../src/wire/component-data';
import { CourseListTab, type CourseSummary, ShortlistRequest } from '../../src/wire/courses';
import { component, operation } from '../operation';
import { perStudent, type Student } from '../students';
import { Received, received } from '../start/operations';
import { COUNTRIES, type Course, courses } from './catalogue';

export const shortlistOf = perStudent(() => new Set<string>());

/** Courses in the countries of the student's choice first, in the order of the catalogue. */
function recommendedFor({ preferences }: Student): Course[] {
  const chosen = preferences.preferredCountryCode.map(({ country_id }) => country_id);
  const level = preferences.preferredStudyLevel[0]?.study_level_name;
  const rank = ({ institution, level: own }: Course) =>
    Number(!chosen.includes(institution.country)) + Number(level !== undefined && own !== level) * 2;
  return [...courses].sort((a, b) => rank(a) - rank(b));
}

const LIST = { listId: 'L1', listTypeId: '1' };

export function summaryOf(course: Course, student: Student, position: number): CourseSummary {
  const { institution } = course;
  return {
    uvoCourseId: course.id,
    opportunityId: course.availabilityId,
    uvoCourseTitle: course.title,
    institutionName: institution.name,
    uvoInstitutionId: institution.id,
    countryCode: institution.country,
    countryName: COUNTRIES[institution.country].name,
    countryId: institution.country,
    studyLevel: course.level,
    studyLevelId: course.levelId,
    studyLevelDescription: course.level,
    isShortList: shortlistOf(student).has(course.id),
    isOipableFlag: course.instantAnswer,
    oipCountryEnabled: 'Y',
    algorithmName: 'interests',
    recommendedPosition: String(position),
    isAdvertiserFlag: false,
    ...LIST,
  };
}

export const courseOperations = [
  operation('POST', 'v4/mobile-app/user/shortlist', {
    body: ShortlistRequest,
    result: Received,
    handle({ body, student }) {
      if (body.activity_name === 'SHORTLIST') shortlistOf(student).add(body.uvo_course_id);
      else shortlistOf(student).delete(body.uvo_course_id);
      return received;
    },
  }),
];

export const courseComponents = [
  component(
    'app-module-courses',
    'dynamic-course-component',
    MicroComponentRequest,
    Type.Array(CourseListTab),
    ({ body, student }) => {
      const all = recommendedFor(student);
      const size = Number(body.key_attributes.records_per_page) || 5;
      const first = (Number(body.key_attributes.page_no) - 1) * size;
      const tab: CourseListTab = {
        tabDisplayName: 'Courses for you',
        totalNumberofCourses: all.length,
        ...LIST,
        isUserSelectedIntakeAvailable: 'Y',
        courses: all
          .slice(first, first + size)
          .map((course, index) => summaryOf(course, student, first + index + 1)),
      };
      return [tab];
    },
  ),
];
