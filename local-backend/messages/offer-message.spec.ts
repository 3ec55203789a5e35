/*
 * Calls the inbox handler directly, without a server, and checks that applying for a course
 * changes both the button and the page it leads to.
 */
import type { InboxDetailResponse } from '../../src/wire/messages';
import { appliedOf } from '../courses/recommendation';
import type { Call } from '../operation';
import { Students } from '../students';
import { messageOperations } from './operations';

it('leads to the application until the student has applied, then to the tracker', async () => {
  const student = new Students().add({ email: 'student@example.com' });
  const inbox = messageOperations.find(({ path }) => path.endsWith('oip/inbox'));
  const read = async () => {
    const body = { course_id: 'C1001', oip_status: 'OIP_ISSUED' };
    // The cast stands in for a full call: the handler uses only the body and the student.
    return (await inbox?.handle({ body, student } as Call<unknown, unknown>)) as InboxDetailResponse;
  };
  const before = await read();
  expect(before.navigateTo).toBe('intakepage');
  expect(before.content).toContain('Apply with Uvo');

  // Changes the same set that the handler consults, so nothing but the application differs between
  // the two reads.
  appliedOf(student).add('C1001');
  const after = await read();
  expect(after.navigateTo).toBe('progresstrackerpage');
  expect(after.content).not.toContain('Apply with Uvo');
});
