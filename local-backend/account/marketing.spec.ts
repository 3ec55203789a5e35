import { enquiryOperations } from '../enquiry/operations';
import type { Call, Operation } from '../operation';
import { Students } from '../students';
import { accountOperations } from './operations';

const named = (operations: Operation[], path: string) =>
  operations.find((one) => one.method === 'POST' && one.path === `v4/mobile-app/${path}`);

it('keeps whether a student agrees to marketing messages, and shows it on the enquiry form', () => {
  const students = new Students();
  const student = students.add({ email: 'amara@example.com' });
  const say = (answer: 'yes' | 'no') => {
    const marketingAcceptance = { acceptEmails: answer, acceptSms: answer, acceptPhoneCalls: answer };
    const call = { body: { marketingAcceptance }, email: student.email, student, students };
    named(accountOperations, 'students')?.handle(call as unknown as Call<unknown, unknown>);
    return JSON.stringify(
      named(enquiryOperations, 'enquiry/show-form')?.handle(call as unknown as Call<unknown, unknown>),
    );
  };
  expect(say('yes')).toContain('"acceptSms":"yes"');
  expect(say('no')).toContain('"acceptSms":"no"');
});
