/*
 * Collects the course operations: filtering, best match and shortlisting. The shortlist operation
 * writes to the same set that the summaries and the liked list read, so a change shows in the next
 * answer.
 */
import { BestMatchAnswer } from '../../src/wire/course-filters';
import { ShortlistRequest } from '../../src/wire/courses';
import { SnakeIds } from '../../src/wire/identity';
import { operation } from '../operation';
import { Received, received } from '../start/operations';
import { courseFilters } from './filters';
import { recommendedFor, shortlistOf } from './recommendation';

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
      // Any other activity removes the course. Repeating a request changes nothing, and a course
      // added twice keeps its earlier place.
      if (body.activity_name === 'SHORTLIST') shortlistOf(student).add(body.uvo_course_id);
      else shortlistOf(student).delete(body.uvo_course_id);
      return received;
    },
  }),
];
