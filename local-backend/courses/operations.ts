import { Type } from '@sinclair/typebox';
import { MicroComponentRequest } from '../../src/wire/component-data';
import { BestMatchAnswer } from '../../src/wire/course-filters';
import { CourseListTab, ShortlistRequest } from '../../src/wire/courses';
import { SnakeIds } from '../../src/wire/identity';
import { component, operation, pageOf } from '../operation';
import { Received, received } from '../start/operations';
import { courseFilters } from './filters';
import { LIST, recommendedFor, shortlistOf, summaryOf } from './recommendation';

export const courseOperations = [
  courseFilters,
  operation('POST', 'v4/mobile-app/get-best-match', {
    body: SnakeIds,
    result: BestMatchAnswer,
    handle: ({ student }) => ({
      course_ids: recommendedFor(student)
        .slice(0, 3)
        .map(({ id }) => id),
    }),
  }),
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
      const { entries, first } = pageOf(all, body.key_attributes);
      const tab: CourseListTab = {
        tabDisplayName: 'Courses for you',
        totalNumberofCourses: all.length,
        ...LIST,
        isUserSelectedIntakeAvailable: 'Y',
        courses: entries.map((course, index) => summaryOf(course, student, first + index + 1)),
      };
      return [tab];
    },
  ),
];
